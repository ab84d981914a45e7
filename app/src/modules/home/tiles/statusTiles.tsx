/*
 * Sums up in three tiles which devices and vehicles are reporting. The two device tiles go by
 * `active` from useDevices, while the fleet tile judges each vehicle by Vehicle.isStale at the
 * current time. Loading and failure are left to Body, except that the offline tile first looks at
 * the data it already holds.
 */
import WellIcon from "~icons/material-symbols/check-circle-rounded";
import AttentionIcon from "~icons/material-symbols/error-rounded";
import StatusIcon from "~icons/material-symbols/insights";
import FleetIcon from "~icons/material-symbols/local-shipping-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { Vehicle } from "@/modules/fleet/data/Vehicle";
import { navigateTo } from "@/utils/appRouter";
import { useNow } from "@/utils/useNow";
import { useDevices, useVehicles } from "../loads";
import { Age, Body, Figure, Line, Name, Note, Row, Rows, Tile, Title, Top } from "./Tile";
import styles from "./tiles.module.css";

const { success: green, danger: red, violet } = Ks.palette;

export const StatusTile = () => (
  <Tile label={S.whSystemStatus} onTap={() => navigateTo("/quickControls")}>
    <Title icon={StatusIcon}>{S.whSystemStatus}</Title>
    <Body load={useDevices()} isCalm={() => true}>
      {(devices) => {
        const online = devices.filter(({ active }) => active).length;
        // Green needs at least one device and all of them online; otherwise no color is passed to
        // Figure. With 3 of 4 online the bar is 75% wide. Without devices the divisor becomes 1,
        // which gives 0% instead of NaN.
        const color = online > 0 && online === devices.length ? { color: green } : {};
        return (
          <>
            <Figure value={String(online)} unit={`/ ${devices.length}`} {...color} />
            <Line>{S.whDevicesOnline}</Line>
            <div className={styles.share}>
              <i style={{ width: `${(100 * online) / (devices.length || 1)}%` }} />
            </div>
          </>
        );
      }}
    </Body>
  </Tile>
);

export const OfflineTile = () => {
  const devices = useDevices();
  // Empty while nothing has loaded, just as when all devices are online, so an empty list alone
  // doesn't prove that all is well.
  const offline = devices.data?.filter(({ active }) => !active) ?? [];
  // Devices known to be offline are listed even if the latest load failed. The title counts them
  // all but the rows stop at 100: with 130 offline, it says 130 above 100 rows.
  if (offline.length > 0)
    return (
      <Tile tint={red}>
        <Title icon={AttentionIcon} color={red}>
          {S.whNotReporting(offline.length)}
        </Title>
        <Rows>
          {offline.slice(0, 100).map(({ id, name }) => (
            <Row key={id} mark={<i className={styles.lost} />} name={name} />
          ))}
        </Rows>
        <Age of={devices.lastKnown} />
      </Tile>
    );
  // An error rules this out even with data at hand, since a device may have gone silent after that
  // data came. A home without devices also ends up here, with a count of 0.
  if (devices.data && devices.error === undefined)
    return (
      <Tile>
        <Top icon={WellIcon} color={green} />
        <Name whole>{S.whAllReporting}</Name>
        <Line>{S.whDevicesOnlineN(devices.data.length)}</Line>
      </Tile>
    );
  // What remains is a load that is still running, or one that failed with no device known to be
  // offline. Body gets null as content because data without an error has already returned above.
  return (
    <Tile>
      <Title icon={AttentionIcon}>{S.dvNeedsAttention}</Title>
      <Body load={devices} isCalm={() => true}>
        {() => null}
      </Body>
    </Tile>
  );
};

export const FleetTile = () => {
  const load = useVehicles();
  const now = useNow();
  return (
    <Tile>
      <Title icon={FleetIcon} color={violet}>
        {S.whFleet}
      </Title>
      <Body load={load} isCalm={(vehicles) => vehicles.length === 0}>
        {(vehicles) => {
          if (vehicles.length === 0) return <Note>{S.whNoVehicles}</Note>;
          // Stale vehicles count as offline and as neither moving nor parked. Of 10 vehicles with
          // 2 stale and 3 of the others moving, the line tells 3 moving, 5 parked and 2 offline;
          // with none stale, the offline part and its dot are dropped.
          const heard = vehicles.filter((vehicle) => !Vehicle.isStale(vehicle, now));
          const moving = heard.filter(Vehicle.isMoving).length;
          const lost = vehicles.length - heard.length;
          return (
            <>
              <Figure value={String(vehicles.length)} />
              <Line>
                {[S.whMovingParked(moving, heard.length - moving), lost > 0 && S.glOfflineCount(lost)]
                  .filter(Boolean)
                  .join(" · ")}
              </Line>
            </>
          );
        }}
      </Body>
    </Tile>
  );
};
