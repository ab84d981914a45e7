/*
 * Shows the active overrides as cards and opens the sheet for a new one. The list is loaded again
 * every 15 seconds, and also after an action that names overridesKey, which is how the cards and
 * the sheet get their changes shown here. Names of channels are fetched on the side for the
 * devices in the list.
 */
import HandIcon from "~icons/material-symbols/back-hand-outline-rounded";
import { KsEmptyState, KsFab } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import * as read from "@/utils/read";
import { useWithDevices } from "@/widgets/pick/useWithDevices";
import { OverrideApi, overridesKey } from "./OverrideApi";
import { OverrideCard } from "./OverrideCard";
import { showOverrideSheet } from "./OverrideSheet";

/** The overrides that are active now. */
export const OverridePage = () => {
  const load = useLoad({
    key: overridesKey,
    async load({ backend, channelNames, kiosk }) {
      const overrides = await OverrideApi.active(backend);
      // The list doesn't wait for the channel names, and their failure is swallowed, so it can't
      // hide the overrides themselves.
      const devices = read.texts(overrides.map(({ deviceId }) => deviceId));
      if (!kiosk.isSurelyNoWall()) void channelNames.load(devices).catch(() => undefined);
      return overrides;
    },
    every: 15_000,
  });
  const apply = useWithDevices(showOverrideSheet, { none: S.ovrNoDevices });
  return (
    <KsPage
      wide
      title={S.ovrTitle}
      subtitle={(overrides) => S.ovrActive(overrides.length)}
      load={load}
      empty={<KsEmptyState icon={HandIcon} title={S.ovrNone} message={S.ovrNoneBody} />}
      fab={<KsFab icon={HandIcon} label={S.ovrNew} busy={apply.isBusy()} onTap={() => void apply.run()} />}
    >
      {(overrides) => <CardGrid items={overrides}>{(one) => <OverrideCard override={one} />}</CardGrid>}
    </KsPage>
  );
};
