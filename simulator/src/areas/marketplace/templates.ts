/*
 * Lists ready-made automations as plain data: what starts them, optional conditions and the
 * actions that follow. Small helper functions build the recurring pieces, such as a command to an
 * output or a daily schedule, so that an entry stays short. Nothing runs here: the helpers are
 * called once, while the module loads, and the list is only read afterwards.
 */
import type { JsonRecord } from "../../json";

export interface Template {
  readonly id: string;
  readonly category: string;
  readonly name: string;
  /** Without a trigger it is a scene. Installing it adds the device and the place. */
  readonly trigger?: JsonRecord & { readonly type: string };
  /**
   * A condition narrows the trigger: the input of night-intrusion counts only between 22:00 and
   * 06:00, a window that passes midnight.
   */
  readonly conditions?: readonly JsonRecord[];
  readonly actions: readonly JsonRecord[];
}

const tell = (method: string, index: number, value: number) => ({
  type: "device",
  method,
  params: { index, value },
});
const on = (output: number) => tell("setOutput", output, 1);
/**
 * Takes a single parameter, so it can be passed to map directly: the position that map adds is
 * ignored, and [1, 2].map(off) switches off outputs 1 and 2.
 */
const off = (output: number) => tell("setOutput", output, 0);
/**
 * The delay has to stand between the two commands, or the output would go off at once. pump(15)
 * gives on, a wait of 15 * 60 = 900 seconds, then off.
 */
const pump = (minutes: number) => [on(1), { type: "delay", seconds: minutes * 60 }, off(1)];
const notify = (title: string) => ({ type: "notify", title, body: "" });
const daily = (time: string) => ({ type: "schedule", time, days: [0, 1, 2, 3, 4, 5, 6] });
/**
 * One shape serves measurements and flags alike: "pf" is compared with 0.85, "tamper" with 1.
 */
const reading = (key: string, op: string, value: number) => ({ type: "device", key, op, value });

/**
 * Ids must stay unique, since the installation route addresses a template by its id alone.
 */
export const TEMPLATES: readonly Template[] = [
  {
    id: "lights-sunset",
    category: "lighting",
    name: "Lights on at sunset",
    trigger: { type: "sun", event: "sunset", offsetMin: 0 },
    actions: [on(1)],
  },
  {
    id: "lights-bedtime-off",
    category: "lighting",
    name: "Lights off at bedtime",
    trigger: daily("23:00"),
    actions: [1, 2].map(off),
  },
  {
    id: "night-intrusion",
    category: "security",
    name: "Intruder at night",
    trigger: reading("di1", "==", 1),
    conditions: [{ type: "timeWindow", from: "22:00", to: "06:00" }],
    actions: [notify("Input 1 tripped at night")],
  },
  {
    id: "tamper-alert",
    category: "security",
    name: "Tamper notice",
    trigger: reading("tamper", "==", 1),
    actions: [notify("The device was tampered with")],
  },
  {
    id: "high-temp-warning",
    category: "climate",
    name: "High temperature warning",
    trigger: reading("sensor1", ">", 38),
    actions: [notify("Sensor 1 is above 38 °C")],
  },
  {
    id: "morning-pump",
    category: "climate",
    name: "Morning pump, 15 minutes",
    trigger: daily("06:00"),
    actions: pump(15),
  },
  {
    id: "nightly-all-off",
    category: "energy",
    name: "Night-time shutdown",
    trigger: daily("23:30"),
    actions: [1, 2, 3, 4].map(off),
  },
  {
    id: "pf-alert",
    category: "energy",
    name: "Low power factor",
    trigger: reading("pf", "<", 0.85),
    actions: [notify("The power factor is below 0.85")],
  },
  {
    id: "soil-irrigation",
    category: "agriculture",
    name: "Water when the soil is dry",
    trigger: reading("soil_moisture", "<", 30),
    actions: [notify("The soil is dry: watering"), ...pump(10)],
  },
  {
    id: "rain-skip",
    category: "agriculture",
    name: "Rain at the site",
    trigger: { type: "weather", key: "precipitation", op: ">", value: 0 },
    actions: [notify("It is raining at the site")],
  },
  {
    id: "io-fault-notify",
    category: "industrial",
    name: "Expansion board fault",
    trigger: reading("io_fault", "==", 1),
    actions: [notify("An expansion chip stopped answering")],
  },
  {
    id: "scene-goodnight",
    category: "scenes",
    name: "Good night",
    actions: [off(1), off(2), tell("setDac", 1, 0)],
  },
  { id: "scene-movie", category: "scenes", name: "Film time", actions: [tell("setDac", 1, 25), off(2)] },
];
