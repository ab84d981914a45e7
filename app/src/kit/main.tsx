import { createRoot } from "react-dom/client";
import "@/config/themes/tokens.css";
import "@/config/themes/base.css";
import { loadLocale } from "@/utils/locale/locale";
import { KitPage } from "./KitPage";

await loadLocale("en");
createRoot(document.querySelector("#root")!).render(<KitPage />);
