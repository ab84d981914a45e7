/*
 * Runs LocalUpdate, with a real DeviceSession under it, against a simulated device. Each test
 * calls open() for a fresh update, drives it as the page would and checks the step it reaches. Two
 * clocks are moved by hand: the faked timers drive polling and pauses in the app's code, while
 * simulator.clock ages what the device keeps, such as lockouts and waiting sign-ins. A test that
 * needs both must advance both. The last table checks address parsing alone.
 */
import { DEMO_PASSWORD, firmwareImage, startSimulator } from "@kestrin/simulator";
import { afterAll, afterEach, beforeEach, expect, test, vi } from "vitest";
import { UploadError } from "@/platform/net/sendBytes";
import { DeviceSession, type Http } from "./DeviceSession";
import { LocalUpdate, type StepOf } from "./LocalUpdate";
import { parseDeviceAddress } from "./parseDeviceAddress";

/**
 * Started once for the whole file, so every test shares it and relies on the reset in beforeEach.
 */
const simulator = await startSimulator();
afterAll(() => simulator.stop());
beforeEach(() => {
  simulator.reset();
  vi.spyOn(console, "debug").mockReturnValue();
  // Only these are faked. Promises still settle by themselves, but a timer fires only when a test
  // advances it.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date"] });
});
afterEach(() => vi.useRealTimers());

const image = new Uint8Array(firmwareImage("2.5", "KESTRIN-C8"));

/** A device that no longer answers at its first address. */
const open = (http: Partial<Http> = {}) => {
  const { devices, firmware } = simulator.world;
  const device = devices.named("KC8-1001")!;
  // A spy around the simulated network, so tests can count requests, read their headers or replace
  // a single reply.
  const send = vi.fn(devices.network.fetch);
  // Goes through the same spy, so uploads appear among its calls too.
  const upload: Http["upload"] = async (address, body, { headers = {} } = {}) => {
    const reply = await send(address, { method: "POST", headers, body });
    return { status: reply.status, text: await reply.text() };
  };
  // The order matters: the first request fails at the dead address and then reaches the second.
  const addresses = ["http://192.168.9.9:80", "http://kc8-1001.local:80"];
  const update = new LocalUpdate(new DeviceSession(addresses, { send, upload, ...http }));
  // Must come before any sign-in, because a LocalUpdate that is not open signs out again at once.
  const close = update.open();
  const step = () => update.step.getState();
  const signIn = async () => {
    // The spaces around the name check that signIn trims it.
    await update.signIn(" admin ", DEMO_PASSWORD);
    // Holds an approval only while the device asks for one. With condition.approval off the step
    // is already "ready" and this is undefined.
    return (step() as StepOf<"approve">).approval;
  };
  // Under fake timers waitFor also advances them a little at each check, so short timers can fire
  // while it waits.
  const reaches = (wanted: object) => vi.waitFor(() => expect(step()).toMatchObject(wanted));
  return {
    device,
    firmware,
    condition: firmware.conditionOf(device),
    send,
    update,
    close,
    step,
    signIn,
    reaches,
  };
};

test("the address that answered is asked first, and wrong passwords lock out", async () => {
  const { update, step, send } = open();
  for (let tries = 0; tries < 5; tries++) await update.signIn("admin", "guess");
  // The first try takes two requests, one to the dead address and one to the live one. The other
  // four go straight to the live one: 2 + 4 = 6.
  expect(send).toHaveBeenCalledTimes(6);
  simulator.clock.advance(15_000);
  await update.signIn("admin", DEMO_PASSWORD);
  expect(step()).toMatchObject({ problem: expect.stringMatching(/Try again in 4\d s/) });
});

test.each([
  ["button", { name: "ready", status: { board: "KESTRIN-C8", fw: "2.4.1" } }],
  ["web", { name: "ready" }],
  ["deny", { name: "signIn", problem: "The sign-in was refused." }],
  [undefined, { name: "signIn", problem: "The sign-in ran out of time. Sign in again." }],
] as const)("a waiting sign-in is answered: %s", async (answer, next) => {
  const { firmware, device, signIn, reaches, close } = open();
  await signIn();
  // With no answer, the sign-in runs out on the device's clock alone. The app learns of it from
  // its next poll.
  if (answer) firmware.answer(device, answer);
  else simulator.clock.advance(301_000);
  // One polling interval, so the timer asks once.
  await vi.advanceTimersByTimeAsync(2000);
  await reaches(next);
  close();
  await vi.waitFor(() => expect(firmware.sessionsOn(device)).toEqual({ signedIn: 0, waiting: 0 }));
});

test("a code that is sent during a poll follows it", async () => {
  const { firmware, device, signIn, step, send } = open();
  const approval = await signIn();
  const waiting = Response.json({ status: "waiting", expiresIn: 200 });
  // Keeps the timer's poll open for 500 ms, so that the code is sent in the middle of it.
  send.mockImplementationOnce(() => new Promise((answer) => setTimeout(() => answer(waiting), 500)));
  await vi.advanceTimersByTimeAsync(2000);
  // Puts a space after the first four characters, as a person might type it: "12345678" becomes
  // "1234 5678".
  approval.type(firmware.codeFor(device)!.replace(/..../, "$& "));
  // Not awaited: it waits for the delayed reply, which arrives only when the next line advances
  // the timers.
  void approval.sendCode();
  await vi.advanceTimersByTimeAsync(500);
  await vi.waitFor(() => expect(step().name).toBe("ready"));
});

test("cancelling tells the device", async () => {
  const { firmware, device, signIn, update, step } = open();
  await signIn();
  update.cancel();
  expect(step()).toEqual({ name: "signIn" });
  await vi.waitFor(() => expect(firmware.sessionsOn(device).waiting).toBe(0));
});

test("a busy device is sent nothing, until it is free", async () => {
  const { condition, signIn, update, step, reaches, firmware, device } = open();
  Object.assign(condition, { approval: false, busy: true, paused: "Harvest" });
  await signIn();
  condition.busy = false;
  // The step still holds the busy reply from the sign-in, so this tap only checks again. The next
  // one may send.
  await update.install(image, "2.5");
  expect(step()).toMatchObject({
    problem: "The device is already updating.",
    ota: { locked: true, lockReason: "Harvest" },
  });
  expect(firmware.imageOn(device)).toBeUndefined();
  // The image is named 2.5.0 here and the device reports 2.5, which must count as the same
  // version.
  void update.install(image, "2.5.0");
  await reaches({ name: "restarting" });
  // The device finishes its restart on its own clock; the next line ends the app's pause of 8000
  // ms.
  simulator.clock.advance(8000);
  await vi.advanceTimersByTimeAsync(8000);
  await reaches({ succeeded: true, message: "Updated. The device runs v2.5." });
});

test.each([
  [{ status: 500, text: "" }, "HTTP 500"],
  [{ status: 200, text: '{"status":"error","msg":"bad image"}' }, "bad image"],
  [{ status: 400, text: '{"error":"too_big"}' }, "too_big"],
])("the refusal %j is told, and the session stays", async (reply, why) => {
  const { condition, signIn, update, step } = open({ upload: async () => reply });
  condition.approval = false;
  await signIn();
  await update.install(image, "2.5");
  expect(step()).toMatchObject({ succeeded: false, message: `The firmware did not install: ${why}` });
  await update.tryAgain();
  expect(step().name).toBe("ready");
});

test("whoever was signed out by the device signs in once more", async () => {
  const { condition, signIn, update, step, send } = open();
  condition.approval = false;
  await signIn();
  // The last request of the sign-in was a status query, so its headers carry the session's token.
  // Logging out with them ends the session without DeviceSession knowing.
  const { headers } = send.mock.lastCall![1]!;
  await send("http://kc8-1001.local/api/auth/logout", { headers: headers! });
  await update.install(image, "2.5");
  expect(step()).toMatchObject({ succeeded: false });
  // The session still holds its token, so this asks for the status. The 401 clears the token and
  // leads back to the sign-in.
  await update.tryAgain();
  expect(step()).toEqual({ name: "signIn", problem: "The sign-in ran out of time. Sign in again." });
});

test.each([
  ["lost", () => Promise.reject(new UploadError(true, new TypeError("Failed to fetch")))],
  ["cut off", async () => ({ status: 200, text: '{"status":"succ' })],
])("a device whose answer was %s and that never comes back is given two minutes", async (_, upload) => {
  const { condition, signIn, update, step, device } = open({ upload });
  condition.approval = false;
  await signIn();
  device.disconnect();
  void update.install(image, "2.5");
  // The app asks after 8 s and then every 3 s, so at 119 s and 122 s. Only the latter is past the
  // limit of 120 s, and it falls within the 4 s below.
  await vi.advanceTimersByTimeAsync(119_000);
  expect(step().name).toBe("restarting");
  await vi.advanceTimersByTimeAsync(4000);
  expect(step()).toMatchObject({ succeeded: false, message: expect.stringContaining("could not be read") });
  // The session was ended after the failed check, so this goes to the sign-in without asking the
  // device.
  await update.tryAgain();
  expect(step().name).toBe("signIn");
});

// User name, path and query are dropped and port 80 is filled in. Other schemes, incomplete
// addresses and parts with a leading zero give undefined.
test.each([
  [" 192.168.1.20 ", "http://192.168.1.20:80"],
  ["http://me@esp32.local:8080/setup?a", "http://esp32.local:8080"],
  ...["https://esp32.local", "esp 32", "esp_32", "192.168.1", "192.168.1.020", ""].map((typed) => [
    typed,
    undefined,
  ]),
] as [string, string | undefined][])("%j is the address %s", (typed, address) =>
  expect(parseDeviceAddress(typed)).toBe(address),
);
