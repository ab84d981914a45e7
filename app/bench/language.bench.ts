import { execFileSync } from "node:child_process";
import { chromium } from "playwright";
import { build, type Rolldown } from "vite";
import type { measure } from "./language.page";

const built = (await build({
  root: `${import.meta.dirname}/..`,
  logLevel: "error",
  build: {
    write: false,
    rollupOptions: {
      input: `${import.meta.dirname}/language.page.tsx`,
      preserveEntrySignatures: "strict",
      output: { entryFileNames: "page.js" },
    },
  },
})) as Rolldown.RolldownOutput;
const scripts = new Map(built.output.map((file) => [`/${file.fileName}`, "code" in file ? file.code : ""]));

const browser = await chromium.launch({
  executablePath: execFileSync(
    "/bin/sh",
    ["-c", "command -v chromium-headless-shell || command -v chromium"],
    {
      encoding: "utf8",
    },
  ).trim(),
  args: ["--no-sandbox", "--disable-background-networking"],
});
try {
  const page = await browser.newPage();
  await page.route("**/*", (route) => {
    const body = scripts.get(new URL(route.request().url()).pathname);
    return route.fulfill({
      contentType: body ? "text/javascript" : "text/html",
      body: body ?? "<!doctype html>",
    });
  });
  await page.goto("http://localhost/");
  const session = await page.context().newCDPSession(page);
  await session.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  const times = await page.evaluate<Awaited<ReturnType<typeof measure>>>(
    `import("/page.js").then((page) => page.measure())`,
  );
  const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1] ?? Number.NaN;
  for (const [name, value] of [
    ["language switch, 600 texts drawn", median(times.drawn)],
    ["language switch, 600 texts laid out", median(times.laidOut)],
  ] as const)
    console.log(JSON.stringify({ name, value: Number(value.toFixed(1)), unit: "ms", aim: 100 }));
} finally {
  await browser.close();
}
