/*
 * Holds one edit for each page about a controller's channels: what to type into which field, and
 * what the device must then receive.
 */
import { rows, type Edits } from "./Edit";

/**
 * Lists are sent whole, so `rows` gives their full length. For the inputs that is four records:
 * `{}` leaves the first open, the second must be named "E-stop", and the last two may hold
 * anything. Digits typed as text are expected as numbers, such as "15" as 15.
 */
export const channelEdits: Edits = {
  outputs: {
    card: "Output 1",
    field: "Name",
    type: "Belt",
    sent: { section: "output", data: rows(8, { id: 1, name: "Belt", type: 0, delay_time: 0 }) },
  },
  inputs: {
    card: "Input 2",
    field: "Name",
    type: "E-stop",
    sent: { section: "input", data: rows(4, {}, { id: 2, name: "E-stop", reverse: 0 }) },
  },
  sensors: {
    card: "Sensor 1",
    field: "GPIO pin",
    type: "15",
    sent: { section: "sensor", data: rows(3, { gpio: 15, samples: 4 }) },
  },
  analog: {
    card: "Analog in 1",
    field: "Range, high end",
    type: "12.5",
    sent: { section: "adc_dac", data: { adc: rows(2, { max: 12.5 }), dac: rows(2, { ramp_ms: 400 }) } },
  },
  counters: {
    card: "Counter 2",
    field: "Name",
    type: "Scrap",
    sent: { section: "counters", data: { counters: rows(2, {}, { name: "Scrap" }) } },
  },
  pid: {
    card: "PID block 1",
    field: "Kp",
    type: "1.5",
    sent: { section: "pid", data: { pids: rows(2, { kp: 1.5, pv: 21.3 }) } },
  },
  failsafe: {
    card: "Rule 1",
    field: "is down for",
    type: "45",
    sent: { section: "failsafe", data: { rules: rows(4, { timeout_s: 45, output: 1 }) } },
  },
};
