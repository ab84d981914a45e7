/*
 * Reads the bridge's settings into a form, lets the cards edit that draft, and reloads it every
 * minute once it has been read. A reply without any `homekit_` key shows the empty state instead
 * of cards.
 */
import { useEffect } from "react";
import PhoneIcon from "~icons/material-symbols/mobile-outline";
import { S } from "@/generated/S";
import { onEvery } from "@/utils/useNow";
import { settingsOf } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { ExposedCard } from "./ExposedCard";
import { FabricCard } from "./FabricCard";
import { fabricWords } from "./fabricWording";
import { hasNoBridge, HomekitApi } from "./HomekitApi";

export function HomekitConfigPage() {
  // For an offline device the save fails rather than being kept, as `HomekitApi.write` goes
  // through `ask`, which throws on an `away()` rpc.
  const form = useConfigForm({ of: "homekit", read: HomekitApi.read, write: HomekitApi.write });
  const { data, reload } = form.load;
  // A boolean as the effect's dependency keeps new data from restarting the minute.
  const isRead = data !== undefined;
  // The bridge is paired in another app, and restarts after an unpairing, while this page is open.
  useEffect(() => (isRead ? onEvery.minute(() => void reload()) : undefined), [isRead, reload]);
  return (
    <ConfigScaffold
      form={form}
      title={S.dhkSetup(fabricWords(data).name)}
      none={{ icon: PhoneIcon, text: S.dhkNotAvailable, when: hasNoBridge }}
    >
      {(bridge) => (
        <>
          <FabricCard bridge={settingsOf(bridge, form.change)} />
          <ExposedCard />
        </>
      )}
    </ConfigScaffold>
  );
}
