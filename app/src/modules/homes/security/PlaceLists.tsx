// oxlint-disable react/no-array-index-key -- Two sensors or people can have one name, and no line has a state.
import type { ReactNode } from "react";
import MotionIcon from "~icons/material-symbols/directions-run-rounded";
import DoorIcon from "~icons/material-symbols/door-front-outline-rounded";
import SmokeIcon from "~icons/material-symbols/local-fire-department-outline-rounded";
import PersonIcon from "~icons/material-symbols/person-outline-rounded";
import SensorIcon from "~icons/material-symbols/sensors-rounded";
import WarningIcon from "~icons/material-symbols/warning-rounded";
import LeakIcon from "~icons/material-symbols/water-drop-outline-rounded";
import WindowIcon from "~icons/material-symbols/window-outline-rounded";
import { KsGroup, KsSwitchTile, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { useIsOld } from "@/core/data/pageAge";
import { NotFromHere } from "@/modules/automation/position/NotFromHere";
import styles from "./PlaceLists.module.css";
import type { SecPlace } from "./SecPlace";
import { eventText, momentText, presenceText, sensorLine } from "./securityWording";

/**
 * The kind is free text from the backend. One that isn't listed, such as "gas", gets the general
 * sensor icon, and a `Map` finds no inherited keys as a plain object would.
 */
const sensorIcons = new Map([
  ["door", DoorIcon],
  ["window", WindowIcon],
  ["motion", MotionIcon],
  ["smoke", SmokeIcon],
  ["leak", LeakIcon],
]);

/**
 * `bdi` isolates the name, so that one written from right to left doesn't reorder the state beside
 * it.
 */
const Line = ({ icon: Icon, name, children }: { icon: Icon; name: string; children: ReactNode }) => (
  <div className={styles.line}>
    <Icon />
    <bdi>{name}</bdi> {children}
  </div>
);

/**
 * A remark within a group, for what isn't a line of its own.
 */
const Aside = ({ text }: { text: string }) => <p className={styles.aside}>{text}</p>;

/**
 * Sensors and sirens of one home. In old data a smoke sensor that has tripped keeps its alert,
 * while a calm one changes to the text for unknown.
 */
export const Sensors = ({ place: { sensors, bypass, sirens } }: { place: SecPlace }) => {
  const isOld = useIsOld();
  return (
    <KsGroup title={S.secSensors}>
      {sensors.map((sensor, at) => {
        // `bypass` holds names, not ids: with "Door" in it, an open sensor called "Door" is no
        // alert and gets no warning icon.
        const { text, isAlert } = sensorLine(sensor, bypass);
        return (
          <Line key={at} icon={sensorIcons.get(sensor.kind) ?? SensorIcon} name={sensor.name}>
            <span className={styles.state} data-alert={isAlert || undefined}>
              {isAlert && <WarningIcon />}
              {/* In old data an alert may still be true, but "all clear" can't be relied on. */}
              {isOld && !isAlert ? S.cpUnknown : text}
            </span>
          </Line>
        );
      })}
      {sirens.length > 0 && <Aside text={S.secSirens(sirens.join(", "))} />}
    </KsGroup>
  );
};

interface Sharing {
  place: SecPlace;
  /**
   * Receives the wished value. The switch shows `place.sharing`, so no second copy of it is kept
   * here.
   */
  onShare: (sharing: boolean) => void;
}

/**
 * The two remarks don't exclude each other: a home without a location and without people shows
 * both. `NotFromHere` needs sharing to be on and a location to be set, since without either this
 * device has nothing to report for the home.
 */
export const People = ({ place: { people, hasLocation, sharing }, onShare }: Sharing) => (
  <KsGroup title={S.secWhoIsHome}>
    {!hasLocation && <Aside text={S.secNoPlace} />}
    {people.map((person, at) => (
      <Line key={at} icon={PersonIcon} name={person.me ? `${person.name} (${S.secYou})` : person.name}>
        <span className={styles.state} data-present={person.present || undefined}>
          {presenceText(person)}
        </span>
      </Line>
    ))}
    {people.length === 0 && <Aside text={S.secNobodyShares} />}
    <KsSwitchTile title={S.secShareMine} subtitle={S.secShareHint} value={sharing} onChanged={onShare} />
    {sharing && hasLocation && <NotFromHere />}
  </KsGroup>
);

/**
 * Events appear in the order in which `place.events` holds them; nothing is sorted here.
 * `data-alert` marks alarms and panic calls, and is undefined for the others so that the attribute
 * is left out altogether.
 */
export const Events = ({ place: { events } }: { place: SecPlace }) => (
  <KsGroup title={S.secRecent}>
    {events.length === 0 ? (
      <Aside text={S.secNoEvents} />
    ) : (
      <ol className={styles.events}>
        {events.map((event, at) => (
          <li key={at} data-alert={event.kind === "alarm" || event.kind === "panic" || undefined}>
            <time>{momentText(event.at)}</time> <span>{eventText(event)}</span>
          </li>
        ))}
      </ol>
    )}
  </KsGroup>
);
