import DetailsIcon from "~icons/material-symbols/info-outline-rounded";
import { KsChip, KsGroup, KsIconButton, KsIconChip, KsMoreButton, KsNote, KsRow } from "@/config/themes";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { S } from "@/generated/S";
import { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { PageBody } from "@/widgets/page/KsPage";
import { LaterControlPanel } from "./LaterControlPanel";
import { deviceIcon } from "../deviceWording";
import { outputCount } from "../outputs";
import styles from "./DevicePane.module.css";
import { DeviceReadings } from "./DeviceReadings";
import type { ListedDevice } from "./ListedDevice";
import { Presence } from "./Presence";
import { openDetails, type DeviceActions } from "./useDeviceActions";
import { useDescribed } from "./useDevices";
import { usePresence } from "./usePresence";

interface Props {
  device: ListedDevice;
  room: string | undefined;
  actions: DeviceActions;
}

/** The chosen device, beside the list of a tablet. */
export const DevicePane = ({ room, actions, ...listed }: Props) => {
  const device = useDescribed(listed.device);
  const { online, lastActivity } = usePresence(device);
  const { attention = [], tags = [], isCritical } = device.standing ?? {};
  const code = DeviceLite.idIfDifferent(device);
  const favourite = actions.favouriteEntry(device);
  const onlyMeasures = device.capabilities !== undefined && outputCount(device) === 0;
  return (
    <div className={styles.pane}>
      <PageBody>
        <div className={styles.head}>
          <KsIconChip
            icon={deviceIcon(device)}
            size={56}
            color={online ? "var(--ks-accent)" : "var(--ks-text-lo)"}
          />
          <div className={styles.texts}>
            <h2>
              <bdi>{device.name}</bdi>
            </h2>
            <p>
              <Presence online={online} lastActivity={lastActivity} />
              {[room, code && S.dvIdLine(code)].map((part) => (part ? ` · ${part}` : ""))}
            </p>
          </div>
          <KsIconButton icon={favourite.icon} label={favourite.label} onClick={favourite.onSelect} />
          <KsMoreButton onPressed={() => void actions.showMenu(device)} />
        </div>
        {tags.length > 0 && (
          <div className={styles.tags}>
            {tags.map((tag) => (
              <KsChip key={tag}>{tag}</KsChip>
            ))}
          </div>
        )}
        {attention.length > 0 && (
          <KsNote
            boxed
            icon={WarningIcon}
            color={isCritical ? "var(--ks-danger)" : "var(--ks-warning)"}
            text={attention.join(" · ")}
          />
        )}
        {onlyMeasures ? (
          <DeviceReadings large device={device} online={online} />
        ) : (
          <LaterControlPanel
            key={device.id}
            deviceId={device.id}
            name={device.name}
            capabilities={device.capabilities}
          />
        )}
        <KsGroup>
          <KsRow icon={DetailsIcon} title={S.dvDetailsConfig} onTap={() => openDetails(device)} />
        </KsGroup>
      </PageBody>
    </div>
  );
};
