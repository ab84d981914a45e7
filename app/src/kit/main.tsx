/*
 * Waits for the chosen locale, English by default, before the first render, so that the texts are
 * there when sections read them.
 */
import { createRoot } from "react-dom/client";
import "@/config/themes/tokens.css";
import "@/config/themes/base.css";
import { loadLocale } from "@/utils/locale/locale";
import { KitPage } from "./KitPage";

// kit.html?language=ta opens it in Tamil.
await loadLocale(new URLSearchParams(location.search).get("language") ?? "en");
createRoot(document.querySelector("#root")!).render(<KitPage />);
