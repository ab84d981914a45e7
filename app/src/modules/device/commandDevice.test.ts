/*
 * Checks which roads a command takes, platform or Wi-Fi, and how long a later command has to wait
 * for an earlier one. The platform is a stub whose request function each test supplies, and
 * `LanControlService.instance` is replaced by a spy. `Commands` is the real class, so the tests
 * that send "off" and then "on" go through its actual ordering.
 */
import { inTime, OrvantaError } from "@kestrin/client";
import { expect, test, vi } from "vitest";
import { DeviceRefusal } from "@/utils/services/device/callDevice";
import { Commands } from "@/utils/services/device/Commands";
import { thing } from "@/utils/services/device/thing";
import { commandDevice } from "./commandDevice";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { LanControlService } from "./lan/LanControlService";
import { setCommand } from "./setCommand";

/**
 * In the table below, only `lost` and `silent` lead on to the Wi-Fi. The other three are answers,
 * from the platform or from the device, and end the attempt.
 */
const lost = new OrvantaError("Unable to connect", { errorCode: "general" });
const silent = new OrvantaError("Timeout", { status: 504 });
const denied = new OrvantaError("No", { status: 403, replyStatus: 403 });
const expired = new OrvantaError("Expired", { replyStatus: 401 });
const refused = new DeviceRefusal({ status: "error" });

const servicesWith = (ask: (id: string, call: never) => Promise<unknown>, isPlatformThere = true) =>
  ({
    client: { getDeviceService: () => ({ handleTwoWayDeviceRPCRequest: ask }) },
    cloudStatus: { isPlatformThere, reportFailure: () => undefined },
    commands: new Commands(),
  }) as never as Parameters<typeof commandDevice>[0];

test.each([
  ["answers", undefined, {}, ["platform"]],
  ["can't be reached", lost, {}, ["platform", "Wi-Fi"]],
  ["hears nothing from the device", silent, {}, ["platform", "Wi-Fi"]],
  ["says nothing at all, and it starts something", undefined, { hangs: true }, ["platform"]],
  [
    "says nothing at all, and it stops something",
    undefined,
    { hangs: true, on: false },
    ["platform", "Wi-Fi"],
  ],
  ["is known to be away", lost, { isPlatformThere: false }, ["Wi-Fi"]],
  ["fails, and something else is wished by then", lost, { isWished: false }, ["platform"]],
  ["denies the right", denied, {}, ["platform"]],
  ["has ended the session", expired, {}, ["platform"]],
  ["brings the device's no", refused, {}, ["platform"]],
])("when the platform %s, a command goes its right ways", async (_, error, now, ways) => {
  // A row names only what differs from the normal case: platform there, command still wished,
  // switching on.
  const {
    isPlatformThere = true,
    isWished = true,
    on = true,
    hangs,
  } = now as Record<string, boolean | undefined>;
  const asked: string[] = [];
  const ask = async (_id: string, call: unknown) => {
    asked.push("platform");
    expect(call).toMatchObject({ method: "setOutput", params: { index: 1, value: Number(on) } });
    // Never settles, so only a time limit inside `commandDevice` can open the second road.
    if (hangs) await new Promise(() => undefined);
    if (error) throw error;
  };
  vi.spyOn(LanControlService, "instance").mockReturnValue({
    async control(_id: string, command: unknown) {
      asked.push("Wi-Fi");
      expect(command).toEqual({ kind: "output", index: 1, mode: Number(on) });
    },
  } as never);
  const services = servicesWith(ask, isPlatformThere);
  // With base 0, channel 2 has index 2 - 1 + 0 = 1, which both roads are expected to carry.
  const capabilities = DeviceCapabilities.tryParse({ io_map: { out_base: 0 } })!;
  const command = setCommand("output", 2, on, capabilities);
  // With `isWished` false, the wish still holds until the first road has been asked. It is gone
  // before the second, which must then stay unused.
  const done = commandDevice(services, thing("pump"), command, () => isWished || asked.length === 0);
  // A command that hangs would never end the test. How it ends doesn't matter here, only which
  // roads were asked within two seconds.
  await inTime(done, 2000).catch(() => undefined);
  expect(asked).toEqual(ways);
});

test('what starts again waits for an "off" that hangs on one road, though the other has brought it', async () => {
  const asked: unknown[] = [];
  let arrive = () => {};
  const ask = async (_id: string, { params }: { params: { value: number } }) => {
    // Holds the "off" on the platform until the test calls `arrive`. The value is noted only after
    // that, so `asked` shows the order of arrival.
    if (params.value === 0) await new Promise<void>((late) => (arrive = late));
    asked.push(params.value);
  };
  vi.spyOn(LanControlService, "instance").mockReturnValue({ control: async () => undefined } as never);
  const services = servicesWith(ask);
  const to = thing("pump", "do1");
  const turn = (on: boolean) =>
    services.commands.send({
      to,
      stops: !on,
      send: (isWished) => commandDevice(services, to, setCommand("output", 1, on), isWished),
    });
  // Resolves through the Wi-Fi, which answers at once, while the platform's request is still under
  // way.
  await turn(false);
  const on = turn(true);
  // Gives the "on" 100 ms to overtake. If it did, `asked` would end as [1, 0], and the late "off"
  // would undo it at the device.
  await inTime(on, 100).catch(() => undefined);
  arrive();
  await on;
  expect(asked).toEqual([0, 1]);
});

test("the device's no is told as soon as it comes, though the Wi-Fi hangs", async () => {
  const hangs = new Promise(() => undefined);
  vi.spyOn(LanControlService, "instance").mockReturnValue({ control: () => hangs } as never);
  const services = servicesWith(async () => {
    await new Promise((late) => setTimeout(late, 1200));
    throw refused;
  });
  const off = commandDevice(services, thing("pump", "do1"), setCommand("output", 1, false));
  // The refusal comes after 1.2 s and the Wi-Fi never settles, so waiting for both would hit the 2
  // s limit. `toBe` wants the same error object, not a wrapped one.
  await expect(inTime(off, 2000)).rejects.toBe(refused);
});

test("once the platform has answered, what starts again doesn't wait for the Wi-Fi of another place", async () => {
  // Ends only when its signal is aborted, like a device that isn't on this network. If the
  // platform's answer didn't call it off, the "off" would stay unfinished and hold up the "on".
  const control = async (_id: string, _command: unknown, calledOff: AbortSignal) =>
    new Promise<void>((_, reject) => calledOff.addEventListener("abort", () => reject(calledOff.reason)));
  vi.spyOn(LanControlService, "instance").mockReturnValue({ control } as never);
  const services = servicesWith(() => new Promise((late) => setTimeout(late, 1200)));
  const to = thing("pump", "do1");
  const turn = (on: boolean) =>
    services.commands.send({
      to,
      stops: !on,
      send: (isWished) => commandDevice(services, to, setCommand("output", 1, on), isWished),
    });
  await turn(false);
  // The "on" itself takes 1.2 s on the platform, which leaves at most 0.8 s for any wait before
  // it.
  await expect(inTime(turn(true), 2000)).resolves.toBeUndefined();
});
