/*
 * Provides two editable tables, control loops and failsafe rules, filled with starting values in
 * which only the first row is enabled.
 */
import { type Part, table } from "./part";

/**
 * Ids count from 1 and are also handed to the row builder, so row 2 of the loops gets source 2 and
 * output 2.
 */
const rows = (count: number, row: (id: number) => Record<string, unknown>) =>
  Array.from({ length: count }, (_, at) => ({ id: at + 1, ...row(at + 1) }));

/** Settings of a controller that the app can edit, but that have no effect here. */
export const keptSettings = (): Part => ({
  sections: {
    pid: table(
      "pids",
      rows(2, (id) => ({
        enable: id === 1 ? 1 : 0,
        srcKind: 1,
        srcIdx: id,
        outDac: id,
        setpoint: 21.5,
        kp: 2,
        ki: 0.1,
        kd: 0,
        outMin: 0,
        outMax: 100,
        period_s: 5,
        invert: 0,
        pv: 21.3,
        out: 34,
      })),
    ),
    failsafe: table(
      "rules",
      rows(4, (id) => ({ enable: id === 1 ? 1 : 0, watch: 0, timeout_s: 120, output: id, value: 0 })),
    ),
  },
});
