import { SystemBars, SystemBarsStyle } from "@capacitor/core";
import { isPhone } from "./phone";

/** Matches the phone's own bars, or the browser's, to the page beside them. */
export const colourSystemBars = async (colour: string, isDark: boolean): Promise<void> => {
  if (isPhone) {
    await SystemBars.setStyle({ style: isDark ? SystemBarsStyle.Dark : SystemBarsStyle.Light });
    return;
  }
  let meta = document.querySelector<HTMLMetaElement>("meta[name=theme-color]");
  if (!meta) {
    meta = document.head.appendChild(document.createElement("meta"));
    meta.name = "theme-color";
  }
  meta.content = colour;
};
