/*
 * Lays out one vehicle's sheet: status, figures, the engine note, then the actions and remote
 * commands handed in by the caller. A tapped button runs nothing here; it closes the layer with
 * its action as the result, and whoever opened the layer runs it. The avatar, the pill and the
 * figures share one `now`, so they agree on whether the vehicle is stale.
 */
import SatelliteIcon from "~icons/material-symbols/satellite-alt-outline-rounded";
import ClockIcon from "~icons/material-symbols/schedule-outline-rounded";
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import { KsButton, KsIconChip, KsSheet, modalOf, type Icon, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { round } from "@/utils/round";
import { useNow } from "@/utils/useNow";
import { Vehicle } from "../data/Vehicle";
import { EngineNote } from "./EngineNote";
import type { VehicleAction } from "./vehicleActions";
import styles from "./VehicleSheet.module.css";
import { StatusAvatar, StatusPill } from "./VehicleStatus";
import { lastSeenText } from "./vehicleWording";

interface Props {
  /** Closes with the chosen action. */
  layer: LayerHandle<VehicleAction>;
  vehicle: Vehicle;
  /**
   * Labels serve as React keys, so they must differ within the list. An action whose run is
   * undefined still shows, but disabled.
   */
  actions: readonly VehicleAction[];
  /**
   * An empty list hides the remote section together with its caption. These buttons are not
   * disabled for a missing run, so a command needs one.
   */
  commands: readonly VehicleAction[];
}

export const VehicleSheet = ({ layer, vehicle, actions, commands }: Props) => {
  // lastSeenText counts whole seconds below one minute, so the sheet asks for a clock by the
  // second.
  const now = useNow("second");
  const { id, name, lastTs } = vehicle;
  // A speed without the time of its report counts as unknown and shows as a dash.
  const speed = lastTs && vehicle.speed;
  // The last speed of a stale vehicle stays visible, but its label then carries the age, so that
  // an old 43 km/h doesn't read as current.
  const isOld = speed !== undefined && Vehicle.isStale(vehicle, now);
  return (
    <KsSheet {...modalOf(layer)} label={name}>
      <div className={styles.head}>
        <StatusAvatar vehicle={vehicle} now={now} />
        <div>
          <h2 dir="auto">{name}</h2>
          <StatusPill vehicle={vehicle} now={now} />
        </div>
      </div>

      <div className={styles.figures}>
        <Figure
          icon={SpeedIcon}
          label={isOld ? `${S.flSpeed} · ${lastSeenText(lastTs, now)}` : S.flSpeed}
          value={speed === undefined ? "—" : round(speed)}
          unit="km/h"
        />
        <Figure icon={SatelliteIcon} label={S.flSatellites} value={vehicle.satellites ?? 0} />
        <Figure icon={ClockIcon} label={S.flLastSeen} value={lastSeenText(lastTs, now)} />
      </div>

      <EngineNote id={id} name={name} />

      <h3 className={styles.caption}>{S.flActions}</h3>
      <div className={styles.actions}>
        {actions.map((action) => (
          <button key={action.label} type="button" disabled={!action.run} onClick={() => layer.close(action)}>
            <KsIconChip icon={action.icon} color={action.color} size={54} />
            <span>{action.label}</span>
          </button>
        ))}
      </div>

      {commands.length > 0 && (
        <>
          <h3 className={styles.caption}>{S.flRemote}</h3>
          <div className={styles.commands}>
            {commands.map((command) => (
              <KsButton
                key={command.label}
                look="tinted"
                icon={command.icon}
                color={command.color}
                onClick={() => layer.close(command)}
              >
                {command.label}
              </KsButton>
            ))}
          </div>
        </>
      )}
    </KsSheet>
  );
};

const Figure = (props: { icon: Icon; label: string; value: string | number; unit?: string }) => (
  <p>
    <props.icon aria-hidden />
    <strong dir="auto">
      {props.value}
      {props.unit && <small> {props.unit}</small>}
    </strong>
    {props.label}
  </p>
);
