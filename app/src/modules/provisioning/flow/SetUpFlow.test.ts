/*
 * Runs whole set-ups of a simulated device and checks the steps shown, the statuses reported, the
 * requests sent and the notes about an open claim. `setUp` wires a `SetUpFlow` to a connector that
 * talks to the simulator directly, and to a mocked `claim`. Tests cause radio trouble by changing
 * `air` while the flow runs, and change the device itself through `device`. The simulator is
 * shared by the tests and reset before each one, so whatever a test does to the device has to
 * happen after its own call of `setUp`.
 */
import { timeout } from "@kestrin/client";
import { HOME_NETWORK, NEW_DEVICE, startSimulator } from "@kestrin/simulator";
import { afterAll, beforeEach, expect, test, vi } from "vitest";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import type { SetUpRequest } from "../SetUpRequest";
import { type Limits, usualLimits } from "./NewDevice";
import type { Connector } from "./connectors";
import { SetUpFlow } from "./SetUpFlow";

const simulator = await startSimulator();
beforeEach(() => simulator.reset());
afterAll(() => simulator.stop());

const refusal = (status: number) => new KestrinBackendException(status, "");

/** A set-up of the simulated device. Each exchange lets half a second of its time pass. */
const setUp = (request: Partial<SetUpRequest> = {}, limits: Partial<Limits> = {}) => {
  const device = simulator.world.newDevice;
  const air = {
    sent: [] as { endpoint: string; body: Buffer }[],
    isHeld: false,
    // Asked once per reply, after the device has handled the request. A lost reply therefore
    // leaves the device a step ahead of what the phone knows.
    loses: (): boolean => false,
    failsToConnect: 0,
    hasVanished: false,
  };
  const connector: Connector = {
    access: () => Promise.resolve("granted"),
    async open() {
      // Counts attempts down: with 1, the first attempt fails and the next one connects, because 0
      // and the negative numbers after it no longer count as failures.
      if (air.failsToConnect-- > 0) throw new Error("The connection failed");
      if (air.hasVanished) throw timeout();
      const session = device.openSession();
      air.isHeld = true;
      return async (endpoint, bytes) => {
        const body = Buffer.from(bytes);
        air.sent.push({ endpoint, body });
        const reply = session(endpoint, body);
        simulator.clock.advance(500);
        if (air.loses()) throw new Error("The reply got lost");
        return reply;
      };
    },
    release: async () => void (air.isHeld = false),
  };
  // Fails as long as the connection is held, so a flow that claimed before it released the device
  // would show up as a failed claim.
  const claim = vi.fn(async () => {
    if (air.isHeld) throw new Error("No internet on a hotspot");
    return true;
  });
  const reported: string[] = [];
  const isClaimOpen: boolean[] = [];
  const flow = new SetUpFlow({
    request: { ...NEW_DEVICE, transport: "ble", ...request },
    connector,
    claim,
    noteClaim: async (isOpen) => void isClaimOpen.push(isOpen),
    report: (status) => reported.push(status),
    limits: { ...usualLimits, statusEvery: 1, claimEvery: 1, ...limits },
  });
  const step = () => flow.step.getState();
  // Ends with an empty list when the flow stops at any other step, so `home` then yields undefined
  // in spite of its `!`.
  const listed = async () => {
    await flow.connect();
    const now = step();
    return now.at === "networks" ? now.networks : [];
  };
  const home = async () => (await listed()).find(({ name }) => name === HOME_NETWORK.ssid)!;
  return { device, air, claim, reported, isClaimOpen, flow, step, listed, home };
};

test("a label that was another device's is asked for no more once the right one is scanned", async () => {
  // A 404 is normally tried again, but `claimFor: 0` leaves no time for that, so the flow gives up
  // after the refusal.
  const { flow, claim, isClaimOpen, home, step } = setUp({}, { claimFor: 0 });
  claim.mockRejectedValue(refusal(404));
  const network = await home();
  await flow.send(network, HOME_NETWORK.password);
  expect(step()).toMatchObject({ at: "sending", failure: "notClaimed" });
  flow.claimedByHand(network);
  expect([step(), flow.outcome]).toMatchObject([{ at: "done", isClaimed: true }, "claimed"]);
  // The true is noted before the password is sent, the false by `claimedByHand`. Giving up after a
  // 404 notes nothing, because that refusal isn't final.
  expect(isClaimOpen).toEqual([true, false]);
});

test("the networks of all replies are listed once each, the strongest first", async () => {
  const networks = await setUp().listed();
  // Signal strengths are negative, so the strongest is the one nearest to zero: -46 comes before
  // -58.
  expect(networks.map(({ name, rssi, isOpen }) => [name, rssi, isOpen])).toEqual([
    ["Harbour Office", -46, false],
    ["Harbour Guests", -58, true],
    ["Harbour Machines", -63, false],
    ["Label printer", -70, false],
    ["Café Möwe", -78, true],
    ["Ferry terminal", -83, false],
    ["Pilot station", -88, false],
  ]);
});

test("the password reaches the device in secret and once, and the claim waits for the device", async () => {
  const { device, air, claim, reported, isClaimOpen, flow, step, home } = setUp();
  // Two refusals, then the mock falls back to its usual answer, true. That makes the three calls
  // expected below.
  claim.mockRejectedValueOnce(refusal(404)).mockRejectedValueOnce(refusal(500));
  const network = await home();
  // The first call marks the flow as running before it waits for anything, so the second returns
  // at once and its password goes nowhere.
  await Promise.all([flow.send(network, HOME_NETWORK.password), flow.send(network, "a second tap")]);
  expect(device.station.given).toEqual(HOME_NETWORK);
  expect(air.sent.some(({ body }) => body.includes(HOME_NETWORK.password))).toBe(false);
  expect(step()).toMatchObject({ at: "done", isClaimed: true });
  expect(reported).toEqual(["wifi", "confirmation", "success", "done"]);
  expect(claim).toHaveBeenCalledTimes(3);
  expect(isClaimOpen).toEqual([true, false]);
});

test.each([
  ["a wrong PIN", "honest", "111111", { at: "pin", wasWrong: true }],
  ["a device that doesn't know the PIN", "impostor", NEW_DEVICE.pop, { at: "pin", wasWrong: true }],
  ["a device that offers plain text", "plainText", NEW_DEVICE.pop, { obstacle: "notEncrypted" }],
] as const)("%s gets nothing but the handshake, and is let go", async (_, manner, pop, end) => {
  const { device, air, flow, step } = setUp({ pop });
  device.manner = manner;
  await flow.connect();
  expect(step()).toMatchObject(end);
  // The failed connect has ended, so this send really runs. It has to fail at the handshake again,
  // before the network or the password goes out.
  await flow.send({ name: "Home", ssid: Buffer.from("Home"), rssi: -50, isOpen: false }, "secret");
  expect(new Set(air.sent.map(({ endpoint }) => endpoint))).toEqual(new Set(["prov-session"]));
  expect(air.isHeld).toBe(false);
});

test("a device that never ends its search is let go, and asked nothing more", async () => {
  const { device, air, flow, step } = setUp({}, { scan: 40 });
  // Bound, because the replacement below calls it as a plain function, which would lose its
  // `this`.
  const scan = device.station.scan.bind(device.station);
  const stillLooking = Buffer.from([0x08, 3, 0x6a, 0]);
  device.station.scan = (request) => (request.number(1) === 2 ? stillLooking : scan(request));
  await flow.connect();
  expect([step(), air.isHeld]).toEqual([{ at: "stuck", obstacle: "noSession" }, false]);
  const sent = air.sent.length;
  // Real time, not the simulator's: a search that kept asking in the background would add to
  // `air.sent` during this wait.
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(air.sent.length).toBe(sent);
});

test("a wrong password and a network that has gone are told apart", async () => {
  const { device, air, flow, step, home } = setUp();
  const network = await home();
  await flow.send(network, "not the one");
  expect(step()).toMatchObject({ stage: "confirmation", failure: "wrongPassword" });
  expect(air.isHeld).toBe(false);

  // Without any networks around, even the right password can't help, and the next scan comes back
  // empty. The outcome stays "left", since the device never got online.
  device.station.around = [];
  await flow.send(network, HOME_NETWORK.password);
  expect(step()).toMatchObject({ failure: "networkNotFound" });
  await flow.connect();
  expect(step()).toEqual({ at: "stuck", obstacle: "noNetworks" });
  expect(flow.outcome).toBe("left");
});

// 0 stands for a connection that fails to open. The other numbers name the one reply that gets
// lost: with 3, replies 1 and 2 arrive, the third is lost, and all later ones arrive again.
test.each([0, 1, 2, 3, 8])(
  "a link that breaks after %i replies is made anew, and no PIN called wrong",
  async (lost) => {
    const { air, listed } = setUp();
    air.failsToConnect = lost === 0 ? 1 : 0;
    let replies = 0;
    air.loses = () => ++replies === lost;
    expect(await listed()).toHaveLength(7);
  },
);

test.each([1, 2, 3, 4])("a new session takes over when reply %i after the list gets lost", async (lost) => {
  const { air, flow, step, home } = setUp({ deviceSecretKey: "" });
  const network = await home();
  // Counted from here, so the handshake and the scan that `home` needed are left out. This request
  // can't be claimed, so the flow ends once the device is on the Wi-Fi.
  let replies = 0;
  air.loses = () => ++replies === lost;
  await flow.send(network, HOME_NETWORK.password);
  expect(step()).toMatchObject({ at: "done", isClaimed: false });
  expect(flow.outcome).toBe("onWifi");
});

const noAnswer = { stage: "confirmation", failure: "noAnswer" };

// With no answer from the device, only the claim can prove that it is online. True means that it
// is new to the company, which settles it; a refusal or false leaves the failure at "noAnswer".
test.each([
  ["can be claimed has joined", () => Promise.resolve(true), { at: "done", isClaimed: true }],
  ["can't is not called a success", () => Promise.reject(refusal(404)), noAnswer],
  ["was the company's before isn't either", () => Promise.resolve(false), noAnswer],
])("a device that falls silent while it joins and %s", async (_, answer, end) => {
  const { air, claim, reported, flow, step, home } = setUp({}, { statusFor: 50, claimFor: 5 });
  const network = await home();
  // The password still arrives. Replies get lost only from the report of "confirmation" on, until
  // `statusFor` runs out.
  air.loses = () => reported.includes("confirmation");
  claim.mockImplementation(answer);
  await flow.send(network, HOME_NETWORK.password);
  expect(step()).toMatchObject(end);
});

test("a device that has vanished while it joined is claimed at once", async () => {
  const { air, reported, flow, step, home } = setUp();
  const network = await home();
  // The assignment does two things: from the confirmation on, the reply is lost, and each new
  // attempt to connect times out.
  air.loses = () => (air.hasVanished = reported.includes("confirmation"));
  await flow.send(network, HOME_NETWORK.password);
  expect(step()).toMatchObject({ at: "done", isClaimed: true });
});

test("a phone that slept while the device joined asks it all the same", async () => {
  const { reported, flow, step, home } = setUp({ deviceSecretKey: "" }, { statusFor: 0 });
  const network = await home();
  // "wifi" is reported just after its step is shown, so the clock first jumps when the
  // confirmation step appears, before the device is asked. Even with `statusFor: 0` it has to be
  // asked once.
  flow.step.subscribe(() => reported.includes("wifi") && simulator.clock.advance(60_000));
  await flow.send(network, HOME_NETWORK.password);
  expect(step()).toMatchObject({ at: "done" });
});

test.each([
  [409, { stage: "claim", failure: "notClaimed" }, "onWifi", false],
  [410, { stage: "claim", failure: "notClaimed" }, "onWifi", false],
  [403, { stage: "claim", failure: "notClaimed" }, "onWifi", false],
  [401, { stage: "claim", failure: "notClaimed" }, "onWifi", true],
])("a claim answered with %i isn't repeated, until the next sign-in", async (status, end, outcome, waits) => {
  const { claim, isClaimOpen, flow, step, home } = setUp();
  // Only the first claim is refused. A repeat would succeed, and show up below as a second call
  // and as the step "done".
  claim.mockRejectedValueOnce(refusal(status));
  await flow.send(await home(), HOME_NETWORK.password);
  expect([step(), flow.outcome, claim.mock.calls.length]).toMatchObject([end, outcome, 1]);
  // A 401 leaves the claim open for the next sign-in, while the other refusals are final and close
  // it.
  expect(isClaimOpen.at(-1)).toBe(waits);
});

test("leaving lets the device go, and nothing more is sent, or claimed before the next start", async () => {
  const { air, claim, isClaimOpen, flow, home } = setUp();
  const network = await home();
  let sentBefore = 0;
  // Runs inside the flow's own change of step, so the flow is stopped after the password went out
  // but before the device is asked whether it joined.
  flow.step.subscribe((step) => {
    if (step.at !== "sending" || step.stage !== "confirmation") return;
    sentBefore = air.sent.length;
    flow.stop();
  });
  await flow.send(network, HOME_NETWORK.password);
  // From a dialog that outlived the page.
  await flow.send(network, HOME_NETWORK.password);
  // After `stop`, a send returns at once until `start` is called. The claim noted as open stays
  // open, because the device already has the password.
  expect([air.sent.length, air.isHeld, claim.mock.calls.length]).toEqual([sentBefore, false, 0]);
  expect(isClaimOpen).toEqual([true]);
});
