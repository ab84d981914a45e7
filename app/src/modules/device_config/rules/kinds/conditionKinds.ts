/*
 * Builds the list of condition kinds that a rule can test, each tying a numeric type code to its
 * label, icon, channel keys and editable fields. `trigger` and `comparing` make the fields that
 * several kinds share, and both write to the same key, `triggle`. The closing `map` puts the
 * common `startsAs` and an empty `fields` before the kind's own entries, so a kind made with
 * `comparing` keeps its own starting values while the rest get the defaults. The list is built
 * anew on each call, so the texts are read from `S` at that time.
 */
import EnergyIcon from "~icons/material-symbols/bolt-rounded";
import LoraIcon from "~icons/material-symbols/cell-tower-rounded";
import ProtocolIcon from "~icons/material-symbols/code-rounded";
import SensorIcon from "~icons/material-symbols/device-thermostat-rounded";
import FlagIcon from "~icons/material-symbols/flag-outline-rounded";
import ZigbeeIcon from "~icons/material-symbols/hub-outline-rounded";
import InputIcon from "~icons/material-symbols/input-rounded";
import CounterIcon from "~icons/material-symbols/pin-outline-rounded";
import ScheduleIcon from "~icons/material-symbols/schedule-outline-rounded";
import RfIcon from "~icons/material-symbols/sensors-rounded";
import IrIcon from "~icons/material-symbols/settings-remote-outline-rounded";
import AnalogIcon from "~icons/material-symbols/speed-outline-rounded";
import OutputIcon from "~icons/material-symbols/toggle-on-outline";
import { S } from "@/generated/S";
import { optionsOf, type ItemField, type ItemKind } from "./ItemKind";

// "triggle" is how the firmware spells it. It holds a trigger or a comparison.
const startsAs = {
  index: 0,
  triggle: 8,
  group: 0,
  threshold: 0,
  threshold2: 0,
  index2: 0,
  hold_ms: 0,
  count_target: 0,
  opt: 0,
  value: 0,
  week: 0,
  hour: 0,
  minute: 0,
};

/**
 * The first option is 8, which is also the `triggle` in the common `startsAs`, so a new item holds
 * what its first option shows. Change one and the other must follow. The codes here run from 6 to
 * 13 and don't overlap with the comparisons, 0 to 5, although both are kept under `triggle`.
 */
const trigger = (label: string): ItemField => ({
  key: "triggle",
  label,
  options: optionsOf(
    [8, S.difHighOn],
    [9, S.difLowOff],
    [6, S.difRising],
    [7, S.difFalling],
    [10, S.difOnChange],
    [11, S.difSingleClick],
    [12, S.difDoubleClick],
    [13, S.difHold],
  ),
});

/**
 * The codes are not in the order shown: 2 comes first, and `comparing` starts a new item with it.
 * A stored 4 reads as "≥". A trigger code such as 8 matches none of these, and the rule's sentence
 * then shows "?" for it.
 */
const comparisons = optionsOf([2, ">"], [3, "<"], [4, "≥"], [5, "≤"], [0, "="], [1, "≠"]);

/** A new comparison holds the ">" that it shows. */
const comparing = ({ decimal = true, measure }: { decimal?: boolean; measure?: ItemField } = {}) => ({
  fields: [
    ...(measure ? [measure] : []),
    { key: "triggle", label: S.difCompare, options: comparisons },
    { key: "threshold", label: S.difThreshold, decimal },
  ],
  startsAs: { ...startsAs, triggle: 2 },
});

/**
 * Shows the stored number as it is, so measure 0 reads as 0. Channels differ: those are stored
 * from 0 but shown from 1.
 */
const measureText = (measure: number) => `${S.difMeasure} ${measure}`;

/** In the order in which they are offered. */
export const conditionKinds = (): ItemKind[] =>
  [
    {
      code: 1,
      label: S.difDigitalInput,
      icon: InputIcon,
      channels: { count: "di_num" },
      fields: [trigger(S.difTrigger)],
    },
    {
      code: 16,
      label: S.difOutputState,
      noun: S.difDigitalOutput,
      icon: OutputIcon,
      channels: { count: "do_num" },
      fields: [trigger(S.difState)],
    },
    { code: 2, label: S.difAnalogInput, icon: AnalogIcon, channels: { count: "ai_num" }, ...comparing() },
    {
      code: 5,
      label: S.difSensor,
      icon: SensorIcon,
      channels: { count: "sensor_num", names: "sensor_names" },
      ...comparing({
        measure: {
          key: "value",
          label: S.difMeasureTh,
          // Value 0 reads as temperature and 1 as humidity. From 2 on the lookup gives undefined,
          // and the number is shown in its place.
          says: (measure) => [S.evTemp, S.evHumidity][measure] ?? measureText(measure),
        },
      }),
    },
    {
      code: 17,
      label: S.whEnergy,
      icon: EnergyIcon,
      channels: { count: "energy_num", names: "energy_names" },
      ...comparing({ measure: { key: "value", label: S.difMeasure, says: measureText } }),
    },
    {
      code: 6,
      label: S.difSchedule,
      icon: ScheduleIcon,
      isSchedule: true,
      fields: [
        { key: "hour", label: S.difHour },
        { key: "minute", label: S.difMinute },
      ],
    },
    {
      code: 18,
      label: S.difFlag,
      icon: FlagIcon,
      channels: { count: "vflag_num" },
      fields: [{ key: "value", label: S.difState, options: optionsOf([1, S.difSet], [0, S.difClear]) }],
    },
    {
      code: 27,
      label: S.difCounter,
      icon: CounterIcon,
      channels: { count: "counter_num", names: "counter_names" },
      ...comparing({ decimal: false }),
    },
    { code: 3, label: S.difRfReceive, icon: RfIcon, channels: { count: "rf_num", offeredBy: "have_rf" } },
    { code: 4, label: S.difIrReceive, icon: IrIcon, channels: { count: "ir_num", offeredBy: "have_ir" } },
    {
      code: 22,
      label: "Zigbee",
      icon: ZigbeeIcon,
      channels: { count: "zb_num" },
      fields: [
        { key: "value", label: S.difEvent, says: (event: number) => event !== 0 && `#${event}` },
        trigger(S.difTrigger),
      ],
    },
    {
      code: 24,
      label: S.difLoraNode,
      icon: LoraIcon,
      channels: { count: "lora_num" },
      fields: [
        { key: "value", label: S.difInputNo, says: (input: number) => S.ctInputN(input) },
        trigger(S.difTrigger),
      ],
    },
    { code: 15, label: S.difProtocolRx, icon: ProtocolIcon, channels: { count: "protocol_custom_rx_num" } },
  ].map((kind) => ({ startsAs, fields: [], ...kind }));
