/*
 * Tests dashboard tiles made of text: a console with its log, a list of alarms, and rich text
 * written by users. The first two open a zone of the simulator's `everyTile` design through
 * `openZone`; the third adds a design of its own. Clipboard permissions are granted because the
 * copied log is read back and compared line by line.
 */
import type { Page } from "@playwright/test";
import { button, expect, openAs, test } from "../journey";

test.use({
  viewport: { width: 390, height: 844 },
  permissions: ["clipboard-read", "clipboard-write"],
});

const openZone = async (page: Page, { id }: { id: string }, zone: string) => {
  await openAs(page, "demo", `/appView/${id}`);
  await page.getByRole("group", { name: "Zones" }).getByRole("button", { name: zone }).click();
};

test("a command in the console sets off a burst, and the log has every line of it", async ({
  page,
  simulator,
}) => {
  await openZone(page, simulator.world.designs.everyTile, "Texts");
  const log = page.getByRole("log", { name: "Log" });
  await expect(log).toContainText("valve 2 opened");
  const type = async (command: string) => {
    await page.getByRole("textbox", { name: "Command" }).fill(command);
    await button(page, "Send command").click();
  };
  await type("burst 300");
  await log.scrollIntoViewIfNeeded();
  // A line's number may run into the next line's time.
  await expect(log.getByText(/burst line 300$/)).toBeInViewport();

  // The log is full, so each new line pushes an old one out: the line that is being read stays where it is.
  await button(page, "Follow new lines").click();
  const read = log.getByText(/burst line 200$/);
  await read.scrollIntoViewIfNeeded();
  // Measured from the top of the log, so that scrolling the page as a whole makes no difference.
  const place = async () => (await read.boundingBox())!.y - (await log.boundingBox())!.y;
  await expect(read).toBeInViewport();
  const before = await place();
  // Adds lines from the device's side, without touching the page. The line being read may then
  // shift by less than two pixels, which leaves room for rounding.
  simulator.world.devices.named("KS1-2001")!.callLocally("console", { value: "selftest" });
  await expect(log).toContainText("self test: success");
  await expect.poll(async () => Math.abs((await place()) - before)).toBeLessThan(2);

  await button(page, "Filter lines").click();
  // The keys go to whatever has the focus, so opening the filter has to put the cursor into its
  // field. The capitals show that case doesn't matter.
  await page.keyboard.type("BURST");
  await expect(page.getByText("300 of 500")).toBeVisible();
  await button(page, "Copy log").click();
  await expect(button(page, "Copied")).toBeVisible();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  // The last word of each copied line is its number. Comparing with 1 to 300 in order finds a
  // missing, doubled or misplaced line, and any line that the filter should have left out.
  expect(copied.split("\n").map((line) => Number(line.split(" ").at(-1)))).toEqual(
    Array.from({ length: 300 }, (_, line) => line + 1),
  );
});

test("with the server failing the alarms tile never reads as calm, and keeps what it had", async ({
  page,
  simulator,
}) => {
  // Fails a single request, so that "Try again" gets a proper answer.
  const failOnce = () => simulator.trouble.requests({ path: "/api/v2/alarms", status: 500, times: 1 });
  const tile = page.locator("[data-widget]", { hasText: /^Alarms/ });
  failOnce();
  await openZone(page, simulator.world.designs.everyTile, "Summaries");
  await expect(tile).toContainText("Alarms could not be loaded.");
  await tile.getByRole("button", { name: "Try again" }).click();

  const door = tile.getByRole("listitem").filter({ hasText: "Door left open" });
  await door.getByRole("button", { name: "Acknowledge" }).click();
  await expect(door.getByRole("button")).toHaveCount(1);

  // The cloud goes down only after the alarms are loaded. The tile then has something to keep, and
  // it has to mark that as the last known state.
  simulator.trouble.cloudDown(true);
  await door.getByRole("button", { name: "Clear" }).click();
  await expect(page.getByText("The alarm was not cleared.")).toBeVisible();
  await expect(tile).toContainText("Last known");
  await expect(door).toBeVisible();

  simulator.trouble.cloudDown(false);
  await door.getByRole("button", { name: "Clear" }).click();
  await expect(door).toBeHidden();
  await expect(tile).not.toContainText("Last known");
});

test.describe(() => {
  // The sanitiser has to work without the content policy.
  test.use({ bypassCSP: true });

  test("hostile rich text runs nothing, asks for nothing and covers nothing", async ({ page, simulator }) => {
    // Any script that gets to run leaves its mark in the page's title, which is read at the end.
    const run = "document.title='taken'";
    // Each piece tries another way in: scripts, event handlers, an inner frame, nested markup that
    // parsers read differently, a redirect, a form, a style for the whole page and a link that
    // holds code. Whatever asks for something uses "/stolen", so one listener catches it all.
    const html = `<h2>Notice</h2><script>${run}</script><img src="data:," onerror="${run}"><img src="/stolen">
      <svg onload="${run}"></svg><iframe srcdoc="<script>parent.${run}</script>"></iframe>
      <details open ontoggle="${run}"></details><style>body { display: none }</style>
      <math><mtext><table><mglyph><style><img src=x onerror="${run}"></style></mglyph></table></mtext></math>
      <meta http-equiv="refresh" content="0;url=/stolen"><form action="/stolen"><input autofocus onfocus="${run}"></form>
      <p style="position:fixed;inset:0;z-index:99;background:url(/stolen)"><a href="javascript:${run}">Press here</a></p>
      <a href="https://manuals.example/pump">Manual</a>`;
    const widgets = [{ id: "w", type: "richtext", x: 0, y: 0, w: 12, h: 6, opts: { html } }];
    const { id } = simulator.world.designs.add("Notice board", {
      kestrin: { kind: "custom", layouts: [{ groups: [{ id: "z", name: "Main", widgets }] }] },
    });
    const stolen: string[] = [];
    page.on("request", (request) => request.url().includes("stolen") && stolen.push(request.url()));
    // Set on the context, since the link opens a page of its own that a route on `page` wouldn't
    // cover. It also keeps the test off the real network.
    await page.context().route("https://manuals.example/**", (route) => route.fulfill({ body: "A manual" }));
    await openAs(page, "demo", `/appView/${id}`);

    const tile = page.locator("[data-widget]");
    await tile.getByText("Press here").click();
    // The wait starts before the click and is awaited after it; started later, it could miss the
    // new page.
    const opened = page.context().waitForEvent("page");
    await tile.getByRole("link", { name: "Manual" }).click();
    await expect(await opened).toHaveURL("https://manuals.example/pump");
    // The dashboard is still at its own address, so neither the redirect nor the link has taken it
    // elsewhere.
    await expect(page).toHaveURL(new RegExp(id));
    await expect(tile.locator("script, iframe, form, input, style, svg, meta")).toHaveCount(0);
    expect([await page.title(), stolen]).toEqual([expect.not.stringContaining("taken"), []]);
  });
});
