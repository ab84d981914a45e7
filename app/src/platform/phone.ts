import { Capacitor } from "@capacitor/core";

/** True inside the phone's package; a browser gets the nearest real thing or an honest "not supported". */
export const isPhone = Capacitor.isNativePlatform();
