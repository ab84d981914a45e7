/*
 * Watches a motion JPEG camera tile for a minute and reports the pictures shown a second, the
 * growth of memory and the decoded pictures still open. The dashboard with its single tile is
 * added before the app opens. In the page, createImageBitmap is wrapped to count what is made and
 * closed; after() reads these counts together with the memory in use, and two such readings give
 * the figures.
 */
import { startSimulator } from "@kestrin/simulator";
import { report } from "./tools/browser";
import { keepNames, openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";

const simulator = await startSimulator();
const { address, browser, close } = await openBuiltApp(simulator.url);
const opts = { mode: "mjpeg", url: `${simulator.url}/camera/stream.mjpg` };
const widgets = [{ id: "w", type: "camera", x: 0, y: 0, w: 12, h: 5, style: { label: "Yard" }, opts }];
const { id } = simulator.world.designs.add("Camera", {
  kestrin: { kind: "custom", layouts: [{ groups: [{ id: "z", widgets }] }] },
});

interface Counted {
  pictures: { made: number; closed: number };
}

/** Decoded pictures lie outside the heap, so they are counted. */
const countPictures = () => {
  const pictures = { made: 0, closed: 0 };
  const decode = createImageBitmap;
  const counted = async (blob: Blob) => {
    const picture = await decode(blob);
    pictures.made++;
    // An own close() hides the prototype's, counts, and then calls the real one, without which the
    // picture's memory would stay taken.
    picture.close = () => {
      pictures.closed++;
      ImageBitmap.prototype.close.call(picture);
    };
    return picture;
  };
  Object.assign(window, { pictures, createImageBitmap: counted });
};

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(keepNames);
  // Runs before the page's own scripts, so the app finds the counting createImageBitmap from the
  // start.
  await page.addInitScript(countPictures);
  await openAsAdministrator(page, `${address}appView/${id}`);
  await page.getByRole("img", { name: "Yard" }).waitFor();
  const devtools = await slowedDown(page);

  const after = async (seconds: number) => {
    await page.waitForTimeout(seconds * 1000);
    await devtools.send("HeapProfiler.collectGarbage");
    const { usedSize, embedderHeapUsedSize, backingStorageSize } =
      await devtools.send("Runtime.getHeapUsage");
    const pictures = await page.evaluate(() => (window as unknown as Counted).pictures);
    return { ...pictures, memory: usedSize + embedderHeapUsedSize + backingStorageSize, at: Date.now() };
  };
  // The first seconds compile the code that all later ones run.
  const first = await after(15);
  const last = await after(60);
  const what = "motion JPEG at 20 pictures a second, for a minute";
  // Divided by the time that truly passed, not by the nominal minute: 1200 pictures in 60,000 ms
  // are 20 a second.
  report(
    `${what}: shown`,
    (1000 * (last.made - first.made)) / (last.at - first.at),
    "a second",
    "at least 17",
  );
  report(`${what}: memory grows by`, 100 * (last.memory / first.memory - 1), "%", "under 10");
  // Counted since the page opened, so a picture left open in the first seconds shows too.
  report(`${what}: pictures held`, last.made - last.closed, "", 2);
} finally {
  await close();
  await simulator.stop();
}
