/*
 * Mounts small components around `useGroupControl` in a browser, with hand-made services that
 * answer just what each case needs, and reads the count of running members from an `<output>`. The
 * first two tests cover the count itself: from listed and live values, and from descriptions
 * fetched later. The last one renders nothing and asks `groupOrders` for a command directly.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { wantsPin } from "@/utils/services/kiosk/wantsPin";
import { showWith } from "@/core/context/testing";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import type { LiveKey } from "@/utils/services/live/LiveValues";
import type { ListedDevice } from "../ListedDevice";
import { groupOrders } from "./groupOrders";
import { useGroupControl } from "./useGroupControl";

const member = (id: string, info: object, readings: ListedDevice["readings"] = {}): ListedDevice => ({
  id,
  name: id,
  active: true,
  isDescribed: true,
  capabilities: DeviceCapabilities.tryParse(info),
  readings,
});
/**
 * The pump is on by its listed reading, the fan only by the live value under "relay1" that the
 * first test serves, and the sensor adds nothing, so two count.
 */
const members = [
  member("pump", { output_num: 1 }, { do1: { ts: 1, value: "1" } }),
  member("fan", { output_num: 1, io_map: { out_key: "relay" } }),
  member("sensor", { sensor_num: 1 }, { temperature: { ts: 1, value: "20" } }),
];
const group = { id: "g", name: "Cellar", kind: "switch", deviceIds: members.map(({ id }) => id) };

/** A tap stands for a load of the list, which brings the same devices as new objects. */
const Count = () => {
  const [listed, load] = useState(members);
  const { on } = useGroupControl({ family: "groups", group, members: listed });
  return (
    <button onClick={() => load(structuredClone(members))}>
      <output>{on}</output>
    </button>
  );
};

test("an output that reports under a name of its own counts among those that are on, and loads of the list begin no subscription", async () => {
  const listen = vi.fn(() => () => undefined);
  const live = {
    listen,
    read: ({ key }: LiveKey) => (key === "relay1" ? { ts: 2, value: "1" } : undefined),
  };
  const login = { state: createStore(() => ({})) };
  showWith({ live, login, entitlements: { current: createStore(() => undefined) } }, <Count />);
  await expect.element(page.getByRole("status")).toHaveTextContent("2");
  await expect.poll(() => listen).toHaveBeenCalled();
  // Each key is listened to twice, once for `on` and once for `level`, so the test compares with
  // this number instead of naming one.
  const begun = listen.mock.calls.length;
  await page.getByRole("button").click();
  await expect.element(page.getByRole("status")).toHaveTextContent("2");
  expect(listen).toHaveBeenCalledTimes(begun);
});

test("a member far down a long list, which has no description yet, counts once it has been asked for", async () => {
  const latest = {
    TIME_SERIES: { do1: { ts: 1, value: "1" } },
    ATTRIBUTE: { active: { value: "true" }, device_info: { value: '{"output_num":1}' } },
  };
  // While `isDescribed` is false, `on` is undefined and the output reads "unknown". The answer of
  // `queries` brings one output and `do1` at "1", which makes the count 1.
  const far = { id: "far", name: "Far pump", active: true, isDescribed: false, readings: {} };
  const Far = () => {
    const { on } = useGroupControl({ family: "groups", group, members: [far] });
    return <output>{on ?? "unknown"}</output>;
  };
  const queries = { findEntityDataByQuery: async () => ({ data: [{ entityId: { id: "far" }, latest }] }) };
  showWith(
    {
      live: { listen: () => () => undefined, read: () => undefined },
      login: { state: createStore(() => ({})) },
      entitlements: { current: createStore(() => undefined) },
      client: { getEntityQueryService: () => queries },
      channelNames: { load: async () => new Map() },
    },
    <Far />,
  );
  await expect.element(page.getByRole("status")).toHaveTextContent("1");
});

// `member` uses the id as the name too, so the two cases differ only in what the second device is
// called. The command is built but not sent, which is why empty services will do.
test.each([
  ["lamp", false],
  ["Front door lock", true],
])("at a wall, a room with a %s wants the PIN: %s", (id, expected) => {
  const room = { family: "rooms", group: { ...group, deviceIds: ["pump", id] } } as const;
  const { command } = groupOrders({} as never, { ...room, members: [...members, member(id, {})] });
  expect(wantsPin(command(true).does)).toBe(expected);
});
