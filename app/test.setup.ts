// Tests read the texts that people see, so the English catalog is there before any view is drawn.
import { loadLocale } from "@/utils/locale/locale";

await loadLocale("en");
