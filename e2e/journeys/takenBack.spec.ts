/*
 * Checks that a command given by mistake can't win over the one that takes it back, even if it
 * reaches the device later. Each entry of `rows` holds the two actions, a way to read the outcome
 * and the outcome expected; the loop at the end makes a test of each. The loop holds the first
 * command before it reaches the simulator, lets the second overtake it, then releases the first
 * and polls until the state is right. The second answer is dropped as well, unless the row's
 * `heard` is "usual".
 */
import type { Page } from "@playwright/test";
import { doubleTap } from "../finger";
import { button, expect, gate, openAs, test } from "../journey";
import { goWithin } from "../walk/visit";

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

type Simulator = Parameters<Parameters<typeof test>[2]>[0]["simulator"];

const vehicle = "Truck 1 Chilled";
/**
 * Takes the command first and returns a function of the page, so that a row can store it as its
 * `mistake` or `takeBack`.
 */
const fromSheet = (command: string) => async (page: Page) => {
  await button(page, vehicle).tap({ position: { x: 100, y: 20 } });
  await button(page.getByRole("dialog"), command).tap();
};
/**
 * Looks only at the newest command that the tracker has received. With none yet the result is
 * undefined, and the polling goes on.
 */
const lastOf = (simulator: Simulator) =>
  simulator.world.fleet.trackers.named(vehicle).device.received.at(-1)?.params;
const shared = (page: Page) => button(page.getByRole("listitem", { name: "Dock controller" }), "Out 8");
const recipe = (page: Page) => page.getByRole("article", { name: "CIP wash cycle" }).last();

const dana = ({ people }: Simulator["world"]) => ({ ...people.demo.demo, userId: people.demo.demo.id });

/**
 * Matches any address with the rpc path in it, and others only when they end in one of these
 * words: `/x/start` is caught, `/x/start?y=1` is not. A new kind of command has to be matched
 * here, or its test waits in vain for `sent`.
 */
const commands = /\/api\/plugins\/rpc\/|\/(control|arm|disarm|start|abort|cancel|release|ops|run)$/;

const boardOf = ({ devices }: Simulator["world"]) => devices.named("KC8-1001")!;
/**
 * The newest command of one method; whatever else the device received afterwards is passed over.
 * Inside the loop at the end the row's field of the same name hides this function.
 */
const heard = ({ received }: ReturnType<typeof boardOf>, wanted: string) =>
  received.findLast(({ method }) => method === wanted)?.params;

/** Something that somebody else has started. */
const pump = {
  async takeBack(page: Page) {
    await goWithin(page, "/devices");
    await page.getByRole("switch", { name: "Boiler pump" }).tap();
  },
  // Reads the output itself rather than the last command, so it holds however the pump was
  // started. Rows that spread `pump` add only their own `what`, `address` and `mistake`.
  end: ({ world }: Simulator) => world.devices.named("KS1-2001")!.signals.get("do1")!.at(world.clock.now()),
  is: 0,
  heard: "usual",
} as const;

/** A mistake, the action that takes it back, and the state afterwards. */
const rows: {
  what: string;
  /**
   * A function, because ids are known only once the test's simulator runs. Two rows also use it to
   * prepare the simulated world, which works because it is called before the page opens.
   */
  address: (simulator: Simulator) => string;
  mistake: (page: Page) => Promise<void>;
  takeBack: (page: Page) => Promise<void>;
  /**
   * Polled until it equals `is`, so it has to read the state anew on each call.
   */
  end: (simulator: Simulator) => unknown;
  is: unknown;
  /** Where the answer to the second command does arrive: from the device itself in the local network, or as usual. */
  heard?: "near" | "usual";
}[] = [
  {
    what: "an engine that is stopped",
    address: () => "/fleet",
    mistake: fromSheet("Stop the engine"),
    takeBack: fromSheet("Let the engine start"),
    end: lastOf,
    is: { on: 0 },
  },
  {
    what: "an engine that is let go",
    address: () => "/fleet",
    mistake: fromSheet("Let the engine start"),
    takeBack: fromSheet("Stop the engine"),
    end: lastOf,
    is: { on: 1 },
  },
  {
    what: "a siren",
    address: ({ world }) => `/fleet/vehicle/${world.fleet.trackers.named(vehicle).id}/security`,
    mistake: (page) => button(page, "Sound the siren").tap(),
    takeBack: (page) => button(page, "Stop").tap(),
    end: lastOf,
    is: { on: 0, duration_s: 0 },
  },
  {
    what: "a pump",
    address: () => "/water",
    mistake: (page) => button(page, "Pump off").first().tap(),
    takeBack: (page) => button(page, "Pump on").first().tap(),
    end: ({ world }) => world.water.house.received.at(-1)?.params,
    is: { index: 1, value: 0 },
    heard: "near",
  },
  {
    what: "an output of a shared home",
    address: () => "/homes",
    // Both actions tap the same button, so the second means "off" only if the page already shows
    // the first as done while its command is still held.
    mistake: (page) => shared(page).tap(),
    takeBack: (page) => shared(page).tap(),
    end: ({ world }) => world.devices.named("KC8-1002")!.signals.get("do8")!.at(world.clock.now()),
    is: 0,
  },
  {
    what: "a home that is armed",
    address: () => "/homeSecurity",
    mistake: (page) => button(page.getByRole("region", { name: "Harbour house" }), "Night").tap(),
    takeBack: (page) => button(page.getByRole("region", { name: "Harbour house" }), "Off").tap(),
    end: ({ world }) => world.security.guardOf(world.homes.named("Harbour house")!).state().mode,
    is: "off",
  },
  {
    what: "a light of a panel's hub",
    address: ({ world }) => `/panels/${world.panels.hub.id}/home`,
    mistake: (page) => page.getByRole("switch", { name: "Hall sign" }).tap(),
    takeBack: (page) => page.getByRole("switch", { name: "Hall sign" }).tap(),
    end: ({ world }) => heard(world.panels.hub.device, "wled.set"),
    is: { id: "d3", state: { on: false } },
  },
  {
    what: "a blind",
    address: ({ world }) => `/devices/device/${boardOf(world).record.id}/zigbee`,
    async mistake(page) {
      await button(page, "Office blind").tap({ position: { x: 30, y: 30 } });
      await button(page, "Open").tap();
    },
    takeBack: (page) => button(page, "Stop").tap(),
    // Other commands may follow the stop, so the last one of this method is looked for and not
    // simply the last one.
    end: ({ world }) => heard(boardOf(world), "zigbee"),
    is: { action: "control", id: 2, kind: "cover", ep: 1, cmd: 2 },
  },
  {
    what: "a dashboard's blind",
    address: ({ world }) => `/appView/${world.designs.everyTile.id}`,
    async mistake(page) {
      await page.getByRole("group", { name: "Zones" }).getByRole("button", { name: "Controls" }).tap();
      await button(page, "Open").tap();
    },
    takeBack: (page) => button(page, "Stop").tap(),
    end: ({ world }) => heard(boardOf(world), "setBlind"),
    is: { index: 1, value: "stop" },
  },
  {
    what: "a device's rule that is switched on",
    address: ({ world }) => `/devices/device/${boardOf(world).record.id}/config/rules`,
    mistake: (page) => page.getByRole("switch", { name: "Rinse when low" }).tap(),
    takeBack: (page) => page.getByRole("switch", { name: "Rinse when low" }).tap(),
    end: ({ world }) => heard(boardOf(world), "setConfig")?.["data"],
    is: { cmd: "disable", ids: [5] },
  },
  {
    what: "a batch",
    address: () => "/recipes",
    mistake: (page) => button(recipe(page), "Start").tap(),
    takeBack: (page) => button(recipe(page), "Stop").tap(),
    // The whole list is compared: exactly one batch, and that one aborted. A second batch left by
    // a repeated start would fail the test too.
    end: ({ world }) => world.recipes.batchesOf(dana(world)).map(({ status }) => status),
    is: ["aborted"],
  },
  {
    what: "an override that was to stay",
    address: () => "/manualOverride",
    mistake: (page) => button(page, "Cancel").tap(),
    takeBack: (page) => button(page, "Release").tap(),
    end: ({ world }) => world.overrides.of(dana(world)).map(({ status }) => status),
    is: ["released"],
  },
  {
    what: "a dimmer that the end of an override sets",
    address({ world }) {
      // Gives the first override an end that sets the dimmer to 80. Release then sends 80, and the
      // user sets 0 on another page: an 80 that arrives late must not stay.
      const revert = { method: "setDac", params: { index: 1, value: 80 } };
      Object.assign(world.overrides.of(dana(world))[0]!, { revert });
      return "/manualOverride";
    },
    mistake: (page) => button(page, "Release").tap(),
    async takeBack(page) {
      await goWithin(page, "/devices");
      await button(page, "More options: Packing line").tap();
      await button(page, "Open controls").tap();
      await page.getByRole("slider", { name: "Dimmer 1" }).fill("0");
    },
    end: ({ world }) => boardOf(world).signals.get("dac1")!.at(world.clock.now()),
    is: 0,
    heard: "usual",
  },
  {
    what: "a pump that a recipe starts",
    address: () => "/recipes",
    mistake: (page) => button(page.getByRole("article", { name: "Line start-up" }), "Start").tap(),
    ...pump,
  },
  {
    what: "a pump that an automation's scene starts",
    address({ world: { devices, scenes } }) {
      const { id: deviceId } = devices.named("KS1-2001")!.record;
      const start = { type: "device", deviceId, method: "setOutput", params: { index: 1, value: 1 } };
      // Replaces the scene's actions with the pump's start alone, so that running the automation
      // leads to the very command that `pump` takes back.
      scenes.named("Start of shift")!.actions = [start];
      return "/automations";
    },
    async mistake(page) {
      // The ideas push the automations down when they appear.
      await expect(page.getByText("Ideas for your devices")).toBeVisible();
      await page.waitForTimeout(doubleTap);
      await button(page.getByRole("article", { name: "Morning shift" }), "Run").tap();
    },
    ...pump,
  },
  {
    what: "a pump that the assistant starts",
    address: () => "/opsAssistant",
    async mistake(page) {
      await page.getByRole("textbox").fill("Start the line start-up");
      await button(page, "Send").tap();
    },
    ...pump,
  },
  {
    what: "a pump that a call starts",
    address: () => "/scheduler",
    async mistake(page) {
      await page.getByRole("button", { name: /Device/ }).tap();
      await page.getByRole("dialog").getByText("Boiler pump").tap();
      await page.getByLabel("RPC method").fill("setOutput");
      await page.getByLabel("Params (JSON)").fill('{"index":1,"value":1}');
      await button(page, "Send command").tap();
    },
    ...pump,
  },
];

for (const { what, address, mistake, takeBack, end, is, heard } of rows)
  test(`${what} by mistake: what takes that back wins, though it comes first${heard ? "" : " and its answer is lost"}`, async ({
    page,
    simulator,
  }) => {
    // `sent` opens when the first command has left the page, `late` lets it go on to the
    // simulator, `overtaken` opens when the simulator has answered the second, and `arrived` when
    // the first one's answer is handed to the page.
    const [sent, late, arrived, overtaken] = [gate(), gate(), gate(), gate()];
    let count = 0;
    await openAs(page, "demo", address(simulator));
    await page.route(commands, async (route) => {
      // Calls whose method begins with "get", "home" or "dev" pass uncounted. Otherwise one of
      // them could take the place of the first or second command.
      if (/"method":"(get|home|dev)/.test(route.request().postData() ?? "")) return route.continue();
      // Counted before any `await`, so the numbers follow the order in which the requests come in,
      // however long each is held.
      const nth = ++count;
      if (nth === 1) {
        sent.open();
        await late.opened;
      }
      // Cuts the address down to its path, with "/brand" if it has that, so that the request can
      // go straight to the simulator.
      const [path] = /(\/brand)?\/api\/.*/.exec(route.request().url())!;
      const response = await route.fetch({ url: simulator.url + path });
      if (nth === 2) overtaken.open();
      // By now the simulator has carried out the command. Only the second answer can be dropped,
      // and "near" drops it as well: there the device's own answer is the one that arrives.
      await (nth === 2 && heard !== "usual" ? route.abort() : route.fulfill({ response }));
      if (nth === 1) arrived.open();
    });
    await mistake(page);
    await sent.opened;
    // The watch for the notice starts here and is awaited further down, so a notice that comes and
    // goes in between is still seen. Rows with `heard` expect none.
    const told = heard || expect(page.getByText(/^No answer from /)).toBeVisible();
    // Several rows tap the same control twice. The pause keeps the second tap from being taken for
    // part of a double tap.
    await page.waitForTimeout(doubleTap);
    await takeBack(page);
    // A batch can't be stopped before its start has returned an id.
    await Promise.race([overtaken.opened, page.waitForTimeout(1500)]);
    // For most rows the second command is through by now. A batch gets here by the timeout
    // instead: its stop needs the id that only the released start brings.
    late.open();
    await Promise.all([arrived.opened, told]);
    await expect.poll(() => end(simulator)).toEqual(is);
    await page.unrouteAll({ behavior: "ignoreErrors" });
  });
