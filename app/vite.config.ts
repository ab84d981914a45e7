import react from "@vitejs/plugin-react";
import { defineConfig } from "vite";
import { contentPolicy, notFramed } from "./build/contentPolicy.ts";
import { downloads } from "./build/downloads.ts";
import { englishTexts } from "./build/englishTexts.ts";
import { fontAhead } from "./build/fontAhead.ts";
import { forwardPlugin } from "./build/forward.ts";
import { cutText } from "./build/cutText.ts";
import { icons } from "./build/icons.ts";
import { lighterLibraries } from "./build/lighterLibraries.ts";
import { quietLoops } from "./build/quietLoops.ts";

export default defineConfig({
  root: import.meta.dirname,
  plugins: [
    forwardPlugin(),
    downloads(),
    englishTexts(),
    fontAhead(),
    contentPolicy(),
    notFramed(),
    quietLoops(),
    lighterLibraries(),
    react(),
    icons(),
  ],
  css: { postcss: { plugins: [cutText] } },
  resolve: { alias: { "@": `${import.meta.dirname}/src` } },
  // From 123 on the engine knows light-dark() itself. The replacement for older ones breaks a dark part of a light page.
  build: {
    target: "chrome125",
    outDir: "dist",
    license: { fileName: "licences/packages.json" },
    // The map library alone is larger than the usual limit. What counts is measured: npm run bench start.
    chunkSizeWarningLimit: 1200,
  },
});
