import react from "@vitejs/plugin-react";
import icons from "unplugin-icons/vite";
import { defineConfig } from "vite";

export default defineConfig({
  root: import.meta.dirname,
  plugins: [react(), icons({ compiler: "jsx", jsx: "react" })],
  resolve: { alias: { "@": `${import.meta.dirname}/src` } },
  build: { target: "chrome120", outDir: "dist" },
});
