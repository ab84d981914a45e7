/*
 * Puts together the page of one device, found by the id in the route. Normally the row from the
 * brand backend arrives first and Details spreads it over status, controls, readings and links. If
 * the row fails to load but the platform or the local network knows the device, the page shrinks
 * to the controls, with live readings if the platform has it. Capabilities are asked for both here
 * and in Controls, under the same key.
 */
import { useParams } from "react-router";
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import SearchOffIcon from "~icons/material-symbols/search-off-rounded";
import { ksCopy, KsEmptyState, KsGroup, KsIconButton, KsValueRow } from "@/config/themes";
import { S } from "@/generated/S";
import { Column, Columns } from "@/widgets/page/Columns";
import { useIsOld } from "@/core/data/pageAge";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { DeviceRow } from "../DeviceApi";
import { DeviceControlPanel } from "../DeviceControlPanel";
import { useCapabilities } from "../deviceQueries";
import { DeviceCapabilitiesCard } from "./DeviceCapabilitiesCard";
import { DeviceLinks } from "./DeviceLinks";
import { DeviceStatus } from "./DeviceStatus";
import { LiveReadings } from "./LiveReadings";
import { useDeviceDetails } from "./useDeviceDetails";

export const DeviceDetailsPage = () => {
  const { id = "" } = useParams();
  // This refresh also replaces the row's own reload in Loaded below, so trying again there brings
  // the other data of the device up to date too, not just the row.
  const { row, local, refresh } = useDeviceDetails(id);
  const device = row.data;
  // Either sign of age is enough. The subtitle then drops online or offline, which may no longer
  // hold, and keeps the profile alone.
  const isOld = useIsOld() || row.lastKnown !== undefined;
  // Compared with undefined on purpose: null is also an answer from the platform, for a device
  // that doesn't say what it can do. While the capabilities load, this is false.
  const isOnPlatform = useCapabilities(id).data !== undefined;
  // Without the brand backend it can still be switched: through the platform, or on this Wi-Fi.
  const isBare = device === undefined && row.error !== undefined && (isOnPlatform || local !== undefined);
  const copyId = () => void ksCopy(id, S.ddpIdCopied);
  // The key on Details gives each device a fresh one, so a reading chosen for one device doesn't
  // stay chosen on the next. Of a device known only locally, the panel is rendered directly,
  // because Controls would stay empty while the capabilities load.
  return (
    <KsPage
      live
      wide={!isBare}
      title={device ? DeviceRow.title(device) : local?.name || S.ctDevice}
      subtitle={
        device
          ? [device.profile, !isOld && (device.online ? S.ddpOnline : S.ddpOffline)]
              .filter(Boolean)
              .join(" · ")
          : ""
      }
      actions={device && <KsIconButton icon={CopyIcon} label={S.ddpCopyId} onClick={copyId} />}
      onRefresh={refresh}
    >
      <Loaded
        load={{ ...row, reload: refresh }}
        failedTitle={S.dvDeviceLoadFailed}
        skeleton="detail"
        small={isBare}
      >
        {(found) =>
          found ? (
            <Details key={id} row={found} />
          ) : (
            <KsEmptyState icon={SearchOffIcon} title={S.ddpNotFound} />
          )
        }
      </Loaded>
      {isBare && (isOnPlatform ? <Controls id={id} /> : <DeviceControlPanel deviceId={id} />)}
      {isBare && isOnPlatform && <LiveReadings deviceId={id} />}
    </KsPage>
  );
};

/**
 * Needs a loaded row, so the reduced page can't use it and places the controls and readings
 * itself.
 */
const Details = ({ row }: { row: DeviceRow }) => (
  <Columns>
    <Column main>
      <DeviceStatus row={row} />
      <Controls id={row.id} name={DeviceRow.title(row)} />
      <LiveReadings deviceId={row.id} />
    </Column>
    <Column>
      <DeviceLinks row={row} />
      <DeviceCapabilitiesCard deviceId={row.id} name={DeviceRow.title(row)} />
      <KsGroup title={S.details}>
        <KsValueRow label={S.edName} value={row.name} />
        <KsValueRow label={S.type} value={row.profile} />
        <KsValueRow label={S.ctTags} value={row.tags.join(", ")} />
        <KsValueRow label={S.dinDeviceId} value={row.id} code />
      </KsGroup>
    </Column>
  </Columns>
);

/** Left out only for a device that says it has no outputs. */
const Controls = ({ id, name }: { id: string; name?: string }) => {
  const { data, error } = useCapabilities(id);
  // Nothing is drawn while the answer is pending, so that the panel doesn't appear and vanish
  // again. A failed load, a null answer or a missing output_num all show the panel; only a
  // reported 0 hides it.
  if ((data === undefined && error === undefined) || data?.output_num === 0) return null;
  // Null becomes undefined, so the panel gets the same value whether the device didn't say or the
  // load failed.
  return <DeviceControlPanel deviceId={id} name={name} capabilities={data ?? undefined} />;
};
