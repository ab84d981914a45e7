/*
 * Lists the actions that a rule can take, each with its device code, icon, channel keys and
 * fields. The editor draws an item's fields from these entries, and `says` gives the words for a
 * number in its sentence. The list is built on each call, so its labels are read from S at that
 * time, and actionKinds then adds the same starting values to each kind.
 */
import RuleIcon from "~icons/material-symbols/account-tree-outline-rounded";
import LoraIcon from "~icons/material-symbols/cell-tower-rounded";
import ProtocolIcon from "~icons/material-symbols/code-rounded";
import FlagIcon from "~icons/material-symbols/flag-outline-rounded";
import DelayIcon from "~icons/material-symbols/hourglass-empty-rounded";
import ZigbeeIcon from "~icons/material-symbols/hub-outline-rounded";
import StripIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import LinkedIcon from "~icons/material-symbols/link-rounded";
import CounterIcon from "~icons/material-symbols/pin-outline-rounded";
import LoopIcon from "~icons/material-symbols/replay-rounded";
import OutputIcon from "~icons/material-symbols/toggle-on-outline";
import AnalogIcon from "~icons/material-symbols/tune-rounded";
import { S } from "@/generated/S";
import { cfgInt } from "../../frame/values";
import { optionsOf, type ItemField, type ItemKind } from "./ItemKind";

/**
 * One set for all kinds, so a new item also holds members that its kind has no field for. Mode 1
 * is read by each kind in its own way: On for an output, Set for a flag, Enable for a rule, but
 * Increment for a counter.
 */
const startsAs = {
  index: 0,
  mode: 1,
  value: 0,
  pulse_ms: 0,
  delay_ms: 0,
  duration_ms: 0,
  repeat: 0,
  interval_ds: 0,
};

/**
 * The position of S.difPulse in `switching`. The two must agree, or the pulse length would show
 * for another mode.
 */
const pulse = 3;

/** Modes whose codes count from 0. */
const mode = (label: string, ...modes: string[]): ItemField => ({
  key: "mode",
  label,
  options: modes.map((name, value) => ({ value, label: name })),
});
/**
 * The order sets the codes: Off is 0, On is 1, toggle is 2 and pulse is 3. A word put in between
 * would change the meaning of rules already stored.
 */
const switching = (label: string) => mode(label, S.lnOff, S.lnOn, S.zbToggle, S.difPulse);

/**
 * 999 gives "999 ms", 1000 gives "1 s" and 1500 gives "1.5 s". Zero gives "0 ms", so fields where
 * 0 means nothing to tell check for it first.
 */
const span = (milliseconds: number) =>
  milliseconds < 1000 ? `${milliseconds} ms` : `${milliseconds / 1000} s`;

/**
 * A code must occur only once, since ItemCard takes the first kind that matches. Where `says`
 * gives false the sentence leaves the number out: an output's delay_ms of 0 adds no words, and
 * 1500 gives S.difAfter("1.5 s"). The delay action has nothing else to tell, so it uses `span`
 * directly and reads "0 ms" at zero. WLED spells out its codes because On, with code 1, comes
 * first there.
 */
const kinds = (): Omit<ItemKind, "startsAs">[] => [
  {
    code: 9,
    label: S.difDigitalOutput,
    icon: OutputIcon,
    channels: { count: "do_num" },
    fields: [
      switching(S.difAction),
      { key: "pulse_ms", label: S.difPulseMs, when: (item) => cfgInt(item["mode"]) === pulse, says: span },
      { key: "delay_ms", label: S.difDelayMs, says: (delay) => delay !== 0 && S.difAfter(span(delay)) },
    ],
  },
  {
    code: 10,
    label: S.difAnalogOutput,
    icon: AnalogIcon,
    channels: { count: "ao_num" },
    fields: [
      { key: "value", label: S.difValuePct, says: (percent) => `${percent} %` },
      { key: "duration_ms", label: S.difFadeMs, says: (fade) => fade !== 0 && `(${span(fade)})` },
    ],
  },
  {
    code: 11,
    label: S.difDelay,
    icon: DelayIcon,
    fields: [{ key: "delay_ms", label: S.difDelayMs, says: span }],
  },
  {
    code: 19,
    label: S.difSetFlag,
    noun: S.difFlag,
    icon: FlagIcon,
    channels: { count: "vflag_num" },
    fields: [mode(S.difMode, S.difClear, S.difSet, S.zbToggle)],
  },
  {
    code: 28,
    label: S.difSetCounter,
    noun: S.difCounter,
    icon: CounterIcon,
    channels: { count: "counter_num", names: "counter_names" },
    fields: [
      mode(S.difMode, S.difSet, S.difIncrement, S.difDecrement, S.reset),
      { key: "value", label: S.ptValue, says: (value) => value !== 0 && String(value) },
    ],
  },
  {
    code: 20,
    label: S.difControlRule,
    noun: S.difRuleCard,
    icon: RuleIcon,
    channels: { count: "rule_num" },
    fields: [mode(S.difMode, S.difDisable, S.difEnable, S.difRunNow)],
  },
  {
    code: 29,
    label: S.difControlLoop,
    icon: LoopIcon,
    channels: { count: "loop_num", names: "loop_names" },
    fields: [mode(S.difMode, S.difDisable, S.difEnable, S.zbToggle)],
  },
  {
    code: 23,
    label: S.difZigbeeControl,
    noun: "Zigbee",
    icon: ZigbeeIcon,
    channels: { count: "zb_num" },
    fields: [switching(S.difCommand)],
  },
  {
    code: 25,
    label: S.difLoraOutput,
    noun: S.difLoraNode,
    icon: LoraIcon,
    channels: { count: "lora_num" },
    fields: [
      { key: "value", label: S.difOutputNo, says: (output) => S.ctOutputN(output) },
      switching(S.difCommand),
    ],
  },
  {
    code: 26,
    label: "WLED",
    icon: StripIcon,
    channels: { count: "wled_num", names: "wled_devices" },
    fields: [
      { key: "mode", label: S.zbPower, options: optionsOf([1, S.lnOn], [0, S.lnOff]) },
      { key: "value", label: S.difPreset, says: (preset) => preset !== 0 && S.wlPresetN(preset) },
    ],
  },
  { code: 12, label: S.difProtocolTx, icon: ProtocolIcon, channels: { count: "protocol_num" }, fields: [] },
  {
    code: 21,
    label: S.difExternal,
    icon: LinkedIcon,
    channels: { count: "ext_num", names: "ext_devices" },
    fields: [switching(S.difCommand)],
  },
];

/** In the order in which they are offered, for THEN and ELSE alike. */
export const actionKinds = (): ItemKind[] => kinds().map((kind) => ({ ...kind, startsAs }));
