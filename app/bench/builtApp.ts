import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { build, preview } from "vite";
import { launchBrowser } from "./browser";

/** The app as it ships, but for the address of its servers, and a browser to open it in. */
export const openBuiltApp = async (simulatorUrl: string) => {
  process.env["VITE_SIMULATOR_URL"] = simulatorUrl;
  const root = `${import.meta.dirname}/..`;
  const outDir = mkdtempSync(`${tmpdir()}/kestrin-bench-`);
  await build({ root, logLevel: "error", build: { outDir, emptyOutDir: true } });
  const server = await preview({ root, logLevel: "error", build: { outDir }, preview: { port: 0 } });
  const browser = await launchBrowser();
  return {
    address: server.resolvedUrls?.local[0] ?? "",
    outDir,
    browser,
    close: async () => {
      await browser.close();
      await server.close();
      rmSync(outDir, { recursive: true });
    },
  };
};
