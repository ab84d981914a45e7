/*
 * Checks what config sections send to the controller when they are read and saved again. holding
 * stands in for the controller: it answers with the given reply and records what was sent. The
 * table saves five sections unchanged, and the last test follows counters, whose new values go out
 * one by one after the section.
 */
import { expect, test } from "vitest";
import { analogSettings } from "./analog/analogSettings";
import { counterSettings } from "./counters/counterSettings";
import { failsafeSettings } from "./failsafe/failsafeSettings";
import { holding } from "./testing";
import { outputSettings } from "./outputs/outputSettings";
import { pidSettings } from "./pid/pidSettings";
import { sensorSettings } from "./sensors/sensorSettings";

/**
 * What a sensor row is filled up with. Values of its own win, as with min_raw 4.5 below.
 */
const unscaled = { samples: 0, polling_interval: 0, min_raw: 0, max_raw: 0, min_scaled: 0, max_scaled: 0 };

// Section, settings, the controller's reply and the data expected back. A delay_time of 70,000 is
// cut to 65,535, "0x38" is read as 56 (3 × 16 + 8), and "abc" gives way to the default 120.
// Entries that aren't objects are dropped, but the outputs keep the id of their place (2 after the
// bare 5), while the adc row after null gets id 1.
test.each([
  [
    "output",
    outputSettings,
    [5, { group: 12, delay_time: 70_000 }],
    [{ id: 2, name: "", group: 12, delay_time: 65_535 }],
  ],
  [
    "sensor",
    sensorSettings,
    { sensors: [{ own: 1 }, { type: 4, addr: "0x38", min_raw: "4.5" }] },
    [
      { id: 1, name: "", own: 1, ...unscaled },
      { id: 2, name: "", type: 4, addr: 56, ...unscaled, min_raw: 4.5 },
    ],
  ],
  [
    "pid",
    pidSettings,
    { pids: [{ ki: "0.2", pv: 21.5 }] },
    {
      pids: [
        {
          id: 1,
          pv: 21.5,
          srcIdx: 0,
          outDac: 0,
          period_s: 0,
          setpoint: 0,
          kp: 0,
          ki: 0.2,
          kd: 0,
          outMin: 0,
          outMax: 0,
        },
      ],
    },
  ],
  [
    "failsafe",
    failsafeSettings,
    { rules: [{ watch: 5, timeout_s: "abc" }] },
    { rules: [{ id: 1, watch: 5, timeout_s: 120, output: 0 }] },
  ],
  [
    "adc_dac",
    analogSettings,
    { adc: [null, { max: 12.5 }] },
    { adc: [{ id: 1, name: "", unit: "", min: 0, max: 12.5, threshold: 0 }], dac: [] },
  ],
])(
  "%s goes back with its defaults, and with what the page doesn't know",
  async (section, { read, write }, reply, data) => {
    const { rpc, sent } = holding(reply);
    // The five drafts have different types, and only never fits every write.
    const draft = (await read(rpc)) as never;
    await write(rpc, draft, draft);
    expect(sent).toEqual([{ section, data }]);
  },
);

test("a count that was refused goes again with the next save, and one that was taken doesn't", async () => {
  let isBusy = true;
  const counters = [{ value: 5 }, { value: "6" }, { value: 7 }];
  // Refuses id 1 alone, and only while isBusy.
  const { rpc, sent } = holding({ counters }, ({ id }) => isBusy && id === 1);
  // Made once for both saves, because the outcome of the first decides what the second sends.
  const { read, write } = counterSettings();
  // The third field is emptied, so its row goes back with the 7 that was read and gets no request
  // of its own.
  const draft = (await read(rpc)).map((row, at) => ({ ...row, value: [0, 0, ""][at] }));

  // The save fails as a whole, yet id 2 is still sent after id 1 was refused.
  await expect(write(rpc, draft)).rejects.toThrow("refused");
  isBusy = false;
  await write(rpc, draft);

  const section = { data: { counters: [{ value: 0 }, { value: 0 }, { value: 7 }] } };
  expect(sent).toMatchObject([
    section,
    { id: 1, value: 0 },
    { id: 2, value: 0 },
    section,
    { id: 1, value: 0 },
  ]);
});
