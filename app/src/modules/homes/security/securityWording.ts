/*
 * Turns the state, sensors, people and events of a home's security into the texts shown to the
 * user. Each function takes plain data and picks wording from `S`, so nothing is kept between
 * calls. Modes pass through `modeName` both for the status and for events, and the presence texts
 * get their times from `momentText`. The caller of `statusLine` supplies the current time, while
 * `sensorLine` asks `serverNow` itself.
 */
import { S } from "@/generated/S";
import { agoText, dateText, dayFirstText } from "@/utils/format";
import * as read from "@/utils/read";
import { serverNow } from "@/utils/serverTime";
import { SecPlace, type SecEvent, type SecPerson, type SecSensor } from "./SecPlace";

export const modeName = (mode: string): string => {
  if (mode === "home") return S.secModeHome;
  if (mode === "night") return S.secModeNight;
  return mode === "away" ? S.secModeAway : S.secModeOff;
};

export const statusLine = (place: SecPlace, now: number): string => {
  // Entry and alarm wording needs a text even when the home names no cause.
  const { cause = "" } = place;
  switch (place.status) {
    case "arming":
      return S.secStatusArming(SecPlace.secondsLeft(place.armingUntil, now));
    case "armed":
      return S.secStatusArmed(modeName(place.mode));
    case "entry":
      return S.secStatusEntry(SecPlace.secondsLeft(place.entryUntil, now), cause);
    case "alarm":
      return place.sirenOff ? S.secStatusAlarmQuiet(cause) : S.secStatusAlarm(cause);
    default:
      return S.secStatusOff;
  }
};

const readingText = (kind: string, tripped: boolean) => {
  if (kind === "door" || kind === "window") return tripped ? S.secOpen : S.secClosed;
  if (kind === "motion") return tripped ? S.secMotion : S.secStill;
  // The kinds above have their own word for both states. The rest share one word for "not
  // tripped", and an unknown kind that is tripped falls through to the general wording.
  if (!tripped) return S.secClear;
  if (kind === "smoke") return S.secSmoke;
  if (kind === "leak") return S.secLeak;
  return kind === "panic" ? S.secPressed : S.secTripped;
};

export const sensorLine = ({ name, kind, tripped }: SecSensor, bypass: readonly string[]) => {
  // Checked first, so a bypassed sensor raises no alert even while it is tripped.
  if (bypass.includes(name)) return { text: S.secBypassed, isAlert: false };
  if (tripped.is === "unknown") return { text: S.secNoReading, isAlert: false };
  // An old reading shows only its age. It is no alert even if the last value was "tripped",
  // because it says nothing about the present.
  if (tripped.is === "old")
    return { text: `${S.cpUnknown} · ${agoText(tripped.at, serverNow())}`, isAlert: false };
  return { text: readingText(kind, tripped.value), isAlert: tripped.value };
};

export const momentText = (moment: number | undefined): string =>
  moment === undefined ? "" : `${dayFirstText(moment, "day")}, ${dateText(moment, "time24")}`;

export const presenceText = ({ present, since }: SecPerson): string => {
  // Undefined isn't "away": nothing is known about this person yet.
  if (present === undefined) return S.secWaitingPhone;
  return present ? S.secHomeSince(momentText(since)) : S.secAwaySince(momentText(since));
};

export const eventText = ({ kind, mode, detail, by }: SecEvent): string => {
  const who = by ?? read.text(detail["by"]) ?? S.secSystem;
  // The sensor may be named under either key; "sensor" wins if both are there.
  const sensor = read.asText(detail["sensor"] ?? detail["name"]) ?? "";
  const how = mode === undefined ? "" : modeName(mode);
  switch (kind) {
    case "armed":
      return S.secEvArmed(how, who);
    case "arming":
      return S.secEvArming(who, how);
    case "disarmed":
      return S.secEvDisarmed(who);
    case "entry":
      return S.secEvEntry(sensor);
    case "alarm":
      return S.secEvAlarm(sensor);
    case "panic":
      // Here the detail comes before the event's own `by`, the reverse of the order in `who`.
      return S.secEvPanic(read.asText(detail["by"]) ?? who);
    case "trip":
      return S.secEvTrip(sensor);
    case "silenced":
      return S.secEvSilenced;
    case "rejoined":
      return S.secEvRejoined(sensor);
    case "setup":
      return S.secEvSetup(who);
    default:
      // An event of an unknown kind still appears in the list, under its raw name.
      return kind;
  }
};
