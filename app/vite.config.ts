import react from "@vitejs/plugin-react";
import icons from "unplugin-icons/vite";
import { defineConfig } from "vite";
import { contentPolicy, notFramed } from "./build/contentPolicy.ts";
import { englishTexts } from "./build/englishTexts.ts";
import { fontAhead } from "./build/fontAhead.ts";
import { forwardPlugin } from "./build/forward.ts";

export default defineConfig({
  root: import.meta.dirname,
  plugins: [
    forwardPlugin(),
    englishTexts(),
    fontAhead(),
    contentPolicy(),
    notFramed(),
    react(),
    icons({ compiler: "jsx", jsx: "react", scale: 1 }),
  ],
  resolve: { alias: { "@": `${import.meta.dirname}/src` } },
  // From 123 on the engine knows light-dark() itself. The replacement for older ones breaks a dark part of a light page.
  build: {
    target: "chrome125",
    outDir: "dist",
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            // Nearly every page draws with the kit and asks servers.
            { name: "kit", test: /src.config.themes|@tanstack/, priority: 2 },
            { name: "start", tags: ["$initial"], priority: 1 },
            // Each file costs time. What only some pages share comes in few of them, a little more than they need.
            { name: "shared", minShareCount: 2, entriesAware: true, entriesAwareMergeThreshold: 10_000 },
          ],
        },
      },
    },
  },
});
