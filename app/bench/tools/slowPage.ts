/*
 * Builds an entry with Vite in memory and serves it to a throttled browser page by answering the
 * page's requests itself, so neither a web server nor files on disk are needed. The build comes
 * first, then the routes, the navigation and the throttling, and only then the caller's `measure`.
 */
import type { Page } from "playwright";
import { build, type Rolldown } from "vite";
import { launchBrowser } from "./browser";

const buildFiles = async (entry: string) => {
  const { output } = (await build({
    root: `${import.meta.dirname}/../..`,
    logLevel: "error",
    build: {
      write: false,
      cssCodeSplit: false,
      rollupOptions: {
        input: `${import.meta.dirname}/../${entry}`,
        preserveEntrySignatures: "allow-extension",
        output: { entryFileNames: "page.js", assetFileNames: "[name][extname]" },
      },
    },
  })) as Rolldown.RolldownOutput;
  // Keys are URL paths such as /page.js. Chunks carry their text in `code`, assets theirs in
  // `source`, as a string or as bytes.
  return new Map(output.map((file) => [`/${file.fileName}`, "code" in file ? file.code : file.source]));
};

const type = (path: string) =>
  path.endsWith(".js") ? "text/javascript" : path.endsWith(".css") ? "text/css" : "application/octet-stream";

/** Runs `measure` on a phone-sized page that can import /page.js, the built `entry`, with a processor slowed four times. */
export const onSlowPage = async <T>(entry: string, measure: (page: Page) => Promise<T>): Promise<T> => {
  // Built before the browser starts, so a failing build leaves no browser open.
  const files = await buildFiles(entry);
  const styles = [...files.keys()].filter((path) => path.endsWith(".css"));
  const links = styles.map((path) => `<link rel="stylesheet" href="${path}">`).join("");
  const browser = await launchBrowser();
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
    await page.route("**/*", (route) => {
      const path = new URL(route.request().url()).pathname;
      const body = files.get(path);
      return body === undefined
        ? route.fulfill({ contentType: "text/html", body: `<!doctype html>${links}` })
        : route.fulfill({ contentType: type(path), body: Buffer.from(body) });
    });
    // The path "/" is not among the built files, so the route answers with the bare document that
    // links the styles. The script is not loaded by it: `measure` imports /page.js itself, already
    // slowed.
    await page.goto("http://localhost/");
    const session = await page.context().newCDPSession(page);
    await session.send("Emulation.setCPUThrottlingRate", { rate: 4 });
    return await measure(page);
  } finally {
    // Runs when `measure` throws, too.
    await browser.close();
  }
};
