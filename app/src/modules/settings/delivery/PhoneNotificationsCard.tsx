/*
 * Shows how far push messages get to this phone, as one row drawn from the shared
 * `notifications.status` store. Mounting asks for a refresh, and the button turns messages on or
 * repeats `init`. Neither result is used here: the card changes when the services update the
 * store.
 */
import { useEffect } from "react";
import { useStore } from "zustand";
import CloudOffIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import OnIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import OffIcon from "~icons/material-symbols/notifications-off-outline-rounded";
import SyncProblemIcon from "~icons/material-symbols/sync-problem-rounded";
import { Ks, KsButton, KsGroup, KsRow } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import type { PushStatus } from "@/utils/services/notifications/PushStatus";

/**
 * The first obstacle wins, so the order matters. With `allowed` true and both others false, the
 * row says that the phone isn't linked, and mentions the server only after that is solved.
 */
const lookOf = ({ allowed, registered, serverReady }: PushStatus) => {
  const { danger, warning, success } = Ks.palette;
  if (!allowed) return { icon: OffIcon, tint: danger, title: S.ndPushOff, subtitle: S.ndPushOffBody };
  if (!registered)
    return {
      icon: SyncProblemIcon,
      tint: warning,
      title: S.ndPushNotLinked,
      subtitle: S.ndPushNotLinkedBody,
    };
  if (!serverReady)
    return { icon: CloudOffIcon, tint: warning, title: S.ndPushServerOffBy, subtitle: S.ndPushServerOffBody };
  return { icon: OnIcon, tint: success, title: S.ndPushOn };
};

/** Whether notifications reach this phone, and the button that fixes it. */
export function PhoneNotificationsCard() {
  const { notifications } = useServices();
  const status = useStore(notifications.status);
  useEffect(() => {
    // `messages` may be missing, and a refresh may fail. In both cases the card goes on showing
    // what the store has.
    void notifications.messages?.then((it) => it.refresh()).catch(() => undefined);
  }, [notifications]);
  const mend = useAction({
    run: async (isAllowed: boolean) =>
      isAllowed ? notifications.init() : (await notifications.messages)?.turnOn(),
    // No message: the card still shows what is wrong.
    failed: () => "",
  });

  const { allowed, registered } = status;
  // Undefined means that the permission isn't known yet, which must not look like a refusal. Below
  // this line `allowed` is a boolean, as `run` needs.
  if (allowed === undefined) return null;
  // If only `serverReady` is false, the row has no button.
  const button = !(allowed && registered) && (
    <KsButton look="tinted" busy={mend.isBusy()} onClick={() => void mend.run(allowed)}>
      {allowed ? S.tryAgain : S.ndPushTurnOn}
    </KsButton>
  );
  return (
    <div aria-live="polite">
      <KsGroup>
        <KsRow {...lookOf(status)} trailing={button} />
      </KsGroup>
    </div>
  );
}
