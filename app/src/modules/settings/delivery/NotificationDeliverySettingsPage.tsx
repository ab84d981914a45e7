/*
 * Edits the delivery choices as one form with a save bar, next to Telegram and push links that
 * change on the backend without a save. The form holds a whole `Delivery`. The groups get a
 * `Choosing` made from it and send back only the members they change, which are merged into the
 * form's value. Newer link state is kept in `links`, apart from the form, so that refreshing it
 * leaves unsaved choices alone.
 */
import { useCallback, useEffect, useState } from "react";
import {
  KsCheckbox,
  KsFieldRow,
  KsGroup,
  KsNote,
  KsSwitchTile,
  KsTextField,
  KsTimeField,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { onForeground } from "@/platform/foreground";
import { foreignZone } from "@/utils/zones";
import { FormBar } from "@/widgets/form/FormBar";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { Column, Columns } from "@/widgets/page/Columns";
import { KsPage } from "@/widgets/page/KsPage";
import styles from "../settings.module.css";
import { CategoryGroup } from "./CategoryGroup";
import { DeliveryApi, ownZone, type Choosing, type Delivery } from "./DeliveryApi";
import { ndPhoneOk, phoneHint, timeOf } from "./deliveryWording";
import { PhoneNotificationsCard } from "./PhoneNotificationsCard";
import { TelegramGroup, type Links } from "./TelegramGroup";
import { TestGroup } from "./TestGroup";

/** What reaches the user, and by which channel. */
export function NotificationDeliverySettingsPage() {
  const form = useForm({
    about: ["notificationDelivery"],
    ...saveOver({
      // The form loads the whole `Delivery`, but `write` sends only its `choices` back. The other
      // members are there for the groups to show.
      read: ({ backend }) => DeliveryApi.load(backend),
      write: ({ choices }, { backend }) => DeliveryApi.save(backend, choices),
    }),
    // A blank number passes, as `save` then sends null for it.
    check: ({ choices }) => (ndPhoneOk(choices.phone) ? undefined : S.ndPhoneBad),
    done: S.ndSaved,
    leaving: { title: S.ndLeaveTitle, confirmLabel: S.ndLeave },
  });
  // They change at once, without a save.
  const [links, setLinks] = useState<Links>();
  const { backend, notifications } = useServices();
  // Stores a whole `Delivery` as the links, though just two of its members are read from there. A
  // failed load keeps the last known links, and the promise still fulfils, so that callers need no
  // catch of their own.
  const reloadLinks = useCallback(() => DeliveryApi.load(backend).then(setLinks, () => undefined), [backend]);
  // People link their account in the chat, while the app is in the background.
  useEffect(() => onForeground(() => void reloadLinks()), [reloadLinks]);
  useEffect(
    () =>
      notifications.status.subscribe(({ registered }, last) => {
        // Comparing with the previous state keeps other changes of the status, such as
        // `serverReady`, from causing a request.
        if (registered !== last.registered) void reloadLinks();
      }),
    [notifications, reloadLinks],
  );
  return (
    <KsPage
      wide
      title={S.ndTitle}
      subtitle={S.ndSubtitle}
      load={form.load}
      onRefresh={() => Promise.all([form.load.reload(), reloadLinks()])}
    >
      {(delivery) => {
        const choosing: Choosing = {
          choices: delivery.choices,
          // Merges into the value that the form passes in, not into the `delivery` of this render,
          // so that two changes in quick succession don't undo each other. `choices` is spread on
          // its own, or a change of the phone number would drop the muted channels.
          change: (members) => form.change((now) => ({ ...now, choices: { ...now.choices, ...members } })),
        };
        // `links` comes last, so it wins over what the form loaded. It is undefined until the
        // first reload, and spreading that adds nothing. Right after an unlink it has only
        // `telegramLinked`, and `pushDevices` comes from the form until the reload ends.
        const { telegramLinked, pushDevices } = { ...delivery, ...links };
        return (
          <>
            <PhoneNotificationsCard />
            <Columns>
              <Column>
                <CategoryGroup delivery={delivery} {...choosing} />
                <KsNote text={S.ndLockNote} />
              </Column>
              <Column>
                <QuietHours {...choosing} storedZone={form.before?.choices.timezone} />
                <PhoneGroup delivery={delivery} {...choosing} />
                <TelegramGroup isLinked={telegramLinked} onChange={setLinks} onReload={reloadLinks} />
                <TestGroup dirty={form.unsaved} phones={pushDevices} />
              </Column>
            </Columns>
            <FormBar hidden={!form.unsaved} form={form} label={S.wtSave} />
          </>
        );
      }}
    </KsPage>
  );
}

/**
 * `storedZone` is the zone before any unsaved change. Without it, the zone of the current choices
 * stands in.
 */
interface Quiet extends Choosing {
  storedZone: string | undefined;
}

/**
 * Turning the hours on also sets the zone from `ownZone`, and turning them off puts the stored
 * zone back. If the hours were off with "Europe/Paris" stored, switching on and off again ends at
 * exactly the stored values, with no trace of the zone in between.
 */
function QuietHours({ choices: { quietStart, quietEnd, timezone }, change, storedZone = timezone }: Quiet) {
  // One end alone counts as off: with "22:00" and null the time fields are hidden, and switching
  // on then replaces both ends.
  const isOn = quietStart !== null && quietEnd !== null;
  const zone = foreignZone(timezone);
  return (
    <KsGroup title={S.ndQuiet}>
      <KsSwitchTile
        title={S.ndQuietPhone}
        subtitle={S.ndQuietBody}
        value={isOn}
        onChanged={(on) =>
          change(
            on
              ? { quietStart: "22:00", quietEnd: "07:00", timezone: ownZone() }
              : { quietStart: null, quietEnd: null, timezone: storedZone },
          )
        }
      />
      {isOn && (
        <div className={styles.fields}>
          <KsFieldRow>
            <KsTimeField
              label={S.wdFrom}
              helper={zone}
              value={timeOf(quietStart)}
              onChange={(time) => change({ quietStart: time })}
            />
            <KsTimeField
              label={S.wdTo}
              helper={zone}
              value={timeOf(quietEnd)}
              onChange={(time) => change({ quietEnd: time })}
            />
          </KsFieldRow>
        </div>
      )}
    </KsGroup>
  );
}

/**
 * The number from the profile is just a placeholder and isn't copied into `choices.phone`, so a
 * field left empty is saved as null. The error uses the same test as the form's check, so the
 * field and the save agree on what is valid.
 */
const PhoneGroup = ({ delivery, choices, change }: Choosing & { delivery: Delivery }) => (
  <KsGroup title={S.ndPhoneWa}>
    <div className={styles.fields}>
      <KsTextField
        type="tel"
        autoComplete="tel"
        label={S.ndPhone}
        placeholder={delivery.profilePhone ?? "+91 98765 43210"}
        helper={phoneHint(delivery, choices)}
        error={ndPhoneOk(choices.phone) ? undefined : S.ndPhoneBad}
        value={choices.phone}
        onChange={(phone) => change({ phone })}
      />
      <KsCheckbox
        label={S.ndWaAgree}
        helper={S.ndWaBody}
        checked={choices.whatsappOptIn}
        onChange={(whatsappOptIn) => change({ whatsappOptIn })}
      />
    </div>
  </KsGroup>
);
