import react from "@vitejs/plugin-react";
import icons from "unplugin-icons/vite";
import { defineConfig } from "vite";
import { englishTexts } from "./build/englishTexts.ts";
import { forwardPlugin } from "./build/forward.ts";

export default defineConfig({
  root: import.meta.dirname,
  plugins: [forwardPlugin(), englishTexts(), react(), icons({ compiler: "jsx", jsx: "react", scale: 1 })],
  resolve: { alias: { "@": `${import.meta.dirname}/src` } },
  // From 123 on the engine knows light-dark() itself. The replacement for older ones breaks a dark part of a light page.
  build: { target: "chrome125", outDir: "dist" },
});
