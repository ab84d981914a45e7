/*
 * Checks what happens to commands when the line is slow or the answer is lost. The first test runs
 * each entry of controls: it holds the start command at a gate, presses stop, and reads from the
 * simulated device what arrived and in which order. The second lets commands reach the simulator
 * but cuts off the reply, and expects a message that leaves the outcome open. Both rely on
 * isCommand to tell commands from other traffic on the same paths.
 */
import type { Page, Request } from "@playwright/test";
import { readDeviceStorage } from "../deviceStorage";
import { expect, gate, openAs, test } from "../journey";

/**
 * Parameters looks at the last overload of test, which takes title, details and body. Index 2 is
 * therefore the body, and its first argument holds the fixtures.
 */
type World = Parameters<Parameters<typeof test>[2]>[0]["simulator"]["world"];

const press = (name: string) => (page: Page) => page.getByRole("button", { name, exact: true }).click();
/**
 * Looks for the switch in the opposite state, so the click waits until the page shows it. Turning
 * "Horn" off needs a switch that is on, which means the page must show the start while its command
 * is still held.
 */
const turn = (name: string, on: boolean) => (page: Page) =>
  page.getByRole("switch", { name, checked: !on }).click();
const openSheet = (name: string) => (page: Page) =>
  page.getByRole("button", { name, exact: true }).click({ position: { x: 30, y: 30 } });

const hubHome = ({ panels }: World) => ({ path: `/panels/${panels.hub.id}/home`, device: panels.hub.device });
const gateway = ({ devices }: World) => {
  const device = devices.named("KC8-1001")!;
  return { path: `/devices/device/${device.record.id}/zigbee`, device };
};
const onWifi = (world: World) => {
  const { device } = gateway(world);
  return { path: `/localDevices/${device.record.id}`, device };
};

const commanding = /^(devices\.control|wled\.set|lock|irrf|zigbee|setOutput)$/;

/**
 * A request without a JSON body gives the text "undefined" here, which the pattern doesn't match,
 * so it passes as no command.
 */
const isCommand = (request: Request) =>
  request.url().includes("ext_control") || commanding.test(String(request.postDataJSON()?.method));

/** Each with what the device hears of the stop. */
const controls: Record<
  string,
  {
    where: typeof hubHome;
    open?: (page: Page) => Promise<void>;
    start: (page: Page) => Promise<void>;
    stop: (page: Page) => Promise<void>;
    /**
     * Compared as a part of the command's params, so other fields in them don't matter.
     */
    heard: Record<string, unknown>;
  }
> = {
  "a board of a panel's hub": {
    where: hubHome,
    start: turn("Boiler pump", true),
    stop: turn("Boiler pump", false),
    heard: { kind: 1, mode: 0 },
  },
  "a light of a panel's hub": {
    where: hubHome,
    start: turn("Hall sign", true),
    stop: turn("Hall sign", false),
    heard: { state: { on: false } },
  },
  "a blind": {
    where: gateway,
    open: openSheet("Office blind"),
    start: press("Open"),
    stop: press("Stop"),
    heard: { kind: "cover", cmd: 2 },
  },
  "a siren": {
    where: gateway,
    open: openSheet("Hall siren"),
    start: press("Sound"),
    stop: press("Stop"),
    heard: { data: "0000000000" },
  },
  "an output on the Wi-Fi": {
    where: onWifi,
    start: turn("Horn", true),
    stop: turn("Horn", false),
    heard: { index: 6, value: 0 },
  },
};

test("what was started on a slow line is stopped at once, and stands still in the end", async ({
  page,
  simulator: { world },
}) => {
  world.devices.named("KS1-2001")!.callLocally("setOutput", { index: 1, value: 0 });
  await openAs(page, "demo", "/devices");
  await expect.poll(() => readDeviceStorage(page)).toContain("lan_channels");
  for (const [name, { where, open, start, stop, heard }] of Object.entries(controls)) {
    const { path, device } = where(world);
    await page.goto(path);
    await open?.(page);
    const line = gate();
    let isHeld = false;
    // Each round adds a handler with its own gate and flag, and the newest runs first. It holds
    // the first command and hands the rest on by fallback to the handlers of earlier rounds, which
    // have done their holding and let them pass.
    await page.route(/rpc\/twoway|ext_control/, async (route) => {
      if (!isHeld && isCommand(route.request())) {
        isHeld = true;
        await line.opened;
      }
      await route.fallback();
    });
    // The device keeps its history, so commands are counted from this point on.
    const before = device.received.length;
    const commands = () =>
      device.received
        .slice(before)
        .filter(({ method }) => commanding.test(method))
        .map(({ params }) => params);
    // Stop is pressed after the start has left the page and waits at the gate, so the stop has to
    // overtake it.
    await Promise.all([page.waitForRequest(isCommand), start(page)]);
    await stop(page);
    // An array pattern also fixes the length: exactly one command has arrived, and it is the stop.
    await expect.poll(commands, name).toMatchObject([heard]);
    line.open();
    // Once released, the late start arrives second and would set the device going again. A stop
    // must follow it: with stop, start, stop received, slice(2) leaves the last one, which has to
    // match.
    await expect.poll(() => commands().slice(2), name).toContainEqual(expect.objectContaining(heard));
  }
});

/**
 * The name is the one the message uses. It differs in each entry, so a message left from the round
 * before can't satisfy the check.
 */
const unanswered: [who: string, act: (page: Page, world: World) => Promise<void>][] = [
  [
    "Entrance panel",
    async (page, { panels }) => {
      await page.goto(`/panels/${panels.hub.id}`);
      await press("Lock")(page);
    },
  ],
  [
    "Packing line",
    async (page, world) => {
      await page.goto(hubHome(world).path);
      await page
        .getByRole("button", { name: /Packing line/ })
        .first()
        .click();
      await press("Start of shift")(page);
    },
  ],
  [
    "Store door",
    async (page, world) => {
      await page.goto(gateway(world).path);
      await openSheet("Store door")(page);
      await press("Unlock")(page);
    },
  ],
  [
    "IR 1",
    async (page, world) => {
      await page.goto(gateway(world).path.replace("zigbee", "remote"));
      await press("IR 1")(page);
    },
  ],
];

test("what was done, and whose answer is lost, isn't told as a no", async ({ page, simulator }) => {
  await openAs(page, "demo", "/devices");
  await page.route(/rpc\/twoway/, async (route) => {
    if (!isCommand(route.request())) return route.fallback();
    // The command is really carried out: it goes to the simulator with its path and query from
    // /api/ on. The reply is then thrown away and the request aborted, so to the page it looks
    // like a lost connection.
    await route.fetch({ url: simulator.url + /\/api\/.*/.exec(route.request().url())![0] });
    return route.abort();
  });
  for (const [who, act] of unanswered) {
    await act(page, simulator.world);
    await expect(page.getByText(`No answer from ${who}. It may have been done all the same.`)).toBeVisible();
  }
});
