/*
 * Turns the raw values of a device into the light, colour, word and detail lines of a lamp.
 * `lampOf` picks a path by widget type: health and GPS are read from the device's keys alone,
 * while the other types also use the value of their own channel. `lampKeysOf` names the keys that
 * have to be followed for this. Missing values lead to a grey lamp or leave out a line; they don't
 * throw.
 */
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { spanText } from "@/utils/format";
import * as read from "@/utils/read";
import { readJson } from "@/utils/readJson";
import { round } from "@/utils/round";
import type { AppWidget } from "../../design/AppWidget";
import { extraKeysOf } from "../../live/followedKeys";
import { isOn, reportedStateOf, tellsState, type StateWords } from "../../values/codec";
import { appColor } from "../../values/colors";
import { noValue } from "../../values/formats";
import { numberOrNull } from "../../values/numbers";
import { valueText } from "../../values/transform";
import { appAgo, appStateWord } from "../../values/words";

interface Lamp {
  readonly isOn: boolean;
  readonly color: string;
  readonly word: string;
  readonly details?: readonly string[];
}

/** The last value of the device under a key. */
type Said = (key: string) => unknown;

const alarmWords: StateWords = ["alarm", "normal"];
const [green, grey] = ["#16a34a", "#94a3b8"];
export const unknown: Lamp = { isOn: false, color: grey, word: noValue };

/**
 * Compared as lower-case text, because devices report `true` as well as "TRUE".
 */
const isActive = (said: Said) => ["true", "1"].includes(valueText(said("active")).toLowerCase());

const healthDetails = (said: Said): string[] => {
  // Takes the first key that holds a finite number, so the order of the keys is their rank: with
  // `wifi_rssi` -56 and `rssi` -90 the result is -56.
  const number = (...keys: string[]) => keys.map(said).map(numberOrNull).find(Number.isFinite);
  const [seen = 0, rssi, uptime] = [
    number("lastActivityTime"),
    number("wifi_rssi", "rssi"),
    number("uptime_s", "uptime"),
  ];
  // Counts the limits that are reached: -70 reaches -77 and -88, which makes two bars of four.
  const bars = (strength: number) => [-55, -66, -77, -88].filter((least) => strength >= least).length;
  // `device_info` comes either as JSON text or as an object already, so the raw value is used when
  // parsing yields nothing.
  const info = read.object(readJson(said("device_info")) ?? said("device_info"));
  // A key of its own outranks the same fact inside `device_info`.
  const firmware = valueText(said("fw_version")) || valueText(info["firmware"]);
  const model = valueText(said("model")) || valueText(info["model"]);
  // Lines without a value are empty strings here and are filtered out at the end. A last activity
  // of 0 counts as none, and the uptime goes from seconds to milliseconds for `spanText`.
  return [
    seen >= 1 ? S.avLastSeen(appAgo(seen)) : "",
    rssi === undefined ? "" : S.avSignal(`${round(rssi)} dBm (${bars(rssi)}/4)`),
    uptime === undefined ? "" : S.avUptime(spanText(round(uptime) * 1000)),
    firmware ? S.avFirmware([model, firmware].filter(Boolean).join(" · ")) : model,
    valueText(said("ip")),
  ].filter(Boolean);
};

const health = (said: Said): Lamp => {
  const details = healthDetails(said);
  // A device that never reported `active` is unknown, not offline. What else it told is still
  // listed.
  if (valueText(said("active")) === "") return { ...unknown, word: S.cpUnknown, details };
  return isActive(said)
    ? { isOn: true, color: green, word: S.dvOnline, details }
    : { isOn: false, color: Ks.palette.danger, word: S.dvOffline, details };
};

const gps = (said: Said, color = "#2563eb"): Lamp => {
  const [latitude, longitude, satellites, speed] = ["latitude", "longitude", "gps_sats", "speed"]
    .map(said)
    .map(numberOrNull);
  const line = [
    satellites === undefined ? "" : S.avSats(round(satellites)),
    speed === undefined ? "" : S.avKmh(round(speed)),
  ].filter(Boolean);
  const details = line.length > 0 ? [line.join(" · ")] : [];
  // A receiver without a fix reports 0, 0.
  const hasFix = latitude !== undefined && longitude !== undefined && (latitude !== 0 || longitude !== 0);
  // The colour passed in applies only with a fix; without one the lamp is grey, whatever the
  // design says.
  return { isOn: hasFix, color: hasFix ? color : grey, word: hasFix ? S.avGpsFix : S.avGpsNoFix, details };
};

/** The keys of its device, besides its own channel, that `lampOf` asks for. */
export const lampKeysOf = (widget: AppWidget): string[] => {
  const { type } = widget;
  const extra = extraKeysOf(widget).map(({ key }) => key);
  if (type === "health") return ["active", "lastActivityTime", ...extra];
  return type === "devstatus" ? ["active"] : extra;
};

/** The light and the words of a lamp tile. `value` is that of its own channel. */
export const lampOf = ({ type, bind, style }: AppWidget, value: unknown, said: Said): Lamp => {
  const own = appColor(style.color);
  if (type === "health") return health(said);
  if (type === "gpsstatus") return gps(said, own);
  // Only an `active` that is clearly off overrules the channel. If it was never reported, the
  // channel decides.
  const isLost = type === "devstatus" && read.onOff(said("active")) === false;
  const words = type === "beacon" ? alarmWords : undefined;
  const on = bind.channel === undefined ? isActive(said) : !isLost && isOn(bind, value, words);
  // Returns before the check for missing values below, so a connection without any value is shown
  // as offline, not as unknown.
  if (type === "devstatus")
    return { isOn: on, color: on ? (own ?? green) : grey, word: on ? S.dvOnline : S.dvOffline };
  // A state from the widget's map brings its own label and perhaps a colour: with "-2" mapped to
  // "Jammed", a value of -2 shows that word.
  const state = reportedStateOf(bind, value);
  // An alarm without a value, or with "ERR", must not look calm.
  if (!state && !tellsState(bind, value, words)) return { ...unknown, word: valueText(value) || noValue };
  if (words)
    return { isOn: on, color: on ? (own ?? "#ef4444") : green, word: appStateWord(words[on ? 0 : 1]) };
  // The colour of a mapped state wins even when the lamp is off. The widget's own colour is used
  // only when it is on.
  const color = appColor(state?.color) ?? (on ? (own ?? "#22c55e") : grey);
  return { isOn: on, color, word: state?.label ?? (on ? S.lnOn : S.lnOff) };
};
