import { SystemBars, SystemBarsStyle, SystemBarType } from "@capacitor/core";
import { isPhone } from "./phone";

/** Matches the colours of the phone's own bars, or the browser's, to the page. */
export const colourSystemBars = async (colour: string, isDark: boolean): Promise<void> => {
  if (isPhone) {
    // The styles are named after the background. The status bar is on the app's blue bar in both themes.
    await SystemBars.setStyle({ bar: SystemBarType.StatusBar, style: SystemBarsStyle.Dark });
    const style = isDark ? SystemBarsStyle.Dark : SystemBarsStyle.Light;
    await SystemBars.setStyle({ bar: SystemBarType.NavigationBar, style });
    return;
  }
  let meta = document.querySelector<HTMLMetaElement>("meta[name=theme-color]");
  if (!meta) {
    meta = document.head.appendChild(document.createElement("meta"));
    meta.name = "theme-color";
  }
  meta.content = colour;
};
