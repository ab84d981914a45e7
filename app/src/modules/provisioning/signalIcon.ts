import OneBar from "~icons/material-symbols/network-wifi-1-bar-rounded";
import TwoBars from "~icons/material-symbols/network-wifi-2-bar-rounded";
import ThreeBars from "~icons/material-symbols/network-wifi-3-bar-rounded";
import FourBars from "~icons/material-symbols/signal-wifi-4-bar-rounded";

/** `rssi` is in dBm. */
export const signalIcon = (rssi: number) =>
  rssi >= -55 ? FourBars : rssi >= -67 ? ThreeBars : rssi >= -80 ? TwoBars : OneBar;
