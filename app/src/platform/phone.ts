import { Capacitor } from "@capacitor/core";

/** True inside the phone's package. In a browser the app uses the closest real equivalent, or says "not supported". */
export const isPhone = Capacitor.isNativePlatform();
