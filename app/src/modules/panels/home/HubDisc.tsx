/*
 * Chooses the icon of a hub device and draws it in a disc that can be lit. hubIcon and accentOf
 * prepare the two props of HubDisc, and the caller leaves `glow` undefined for a device that is
 * off. The disc decides last: old data puts out even a given glow.
 */
import type { CSSProperties } from "react";
import AcIcon from "~icons/material-symbols/ac-unit-rounded";
import BoardIcon from "~icons/material-symbols/developer-board-outline-rounded";
import DoorIcon from "~icons/material-symbols/door-front-outline-rounded";
import HubIcon from "~icons/material-symbols/hub-outline";
import GlobeIcon from "~icons/material-symbols/language";
import LampIcon from "~icons/material-symbols/light-outline-rounded";
import BulbIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import FanIcon from "~icons/material-symbols/mode-fan-outline";
import PlugIcon from "~icons/material-symbols/power-outline-rounded";
import WavesIcon from "~icons/material-symbols/sensors-rounded";
import TvIcon from "~icons/material-symbols/tv-outline-rounded";
import CameraIcon from "~icons/material-symbols/videocam-outline-rounded";
import DropIcon from "~icons/material-symbols/water-drop-outline-rounded";
import { Ks, type Icon } from "@/config/themes";
import { useIsOld } from "@/core/data/pageAge";
import { hexOf } from "../wled/WledFull";
import styles from "./HubDisc.module.css";
import type { HubDevice, HubLive } from "./HubHome";

/**
 * These kinds have a fixed icon, whatever word the device itself carries.
 */
const byKind = new Map<string, Icon>([
  ["wled", LampIcon],
  ["web", GlobeIcon],
  ["zigbee", WavesIcon],
  ["matter", HubIcon],
  ["camera", CameraIcon],
]);

/**
 * Words are matched exactly, so a longer or capitalised form isn't found. Several words may share
 * one icon.
 */
const byWord = new Map<string, Icon>([
  ["light", BulbIcon],
  ["lamp", BulbIcon],
  ["bulb", BulbIcon],
  ["fan", FanIcon],
  ["ac", AcIcon],
  ["tv", TvIcon],
  ["plug", PlugIcon],
  ["socket", PlugIcon],
  ["pump", DropIcon],
  ["gate", DoorIcon],
  ["door", DoorIcon],
]);

/**
 * The kind goes before the word: a "camera" with the word "lamp" gets the camera icon. Any other
 * kind is decided by its word, and an unlisted word ends at the board icon.
 */
export const hubIcon = ({ kind, icon }: HubDevice): Icon => byKind.get(kind) ?? byWord.get(icon) ?? BoardIcon;

/** The colour in which a device shines while it is on. */
export const accentOf = (live: HubLive | undefined) => (live?.wled?.on ? hexOf(live.wled.color) : "#ffb547");

/** A device's icon. With a `glow` it is lit in that colour, unless the data is stale. */
export const HubDisc = ({ icon: Icon, glow }: { icon: Icon; glow: string | undefined }) => {
  const light = useIsOld() ? undefined : glow;
  // React leaves out attributes and styles that are undefined, so an unlit disc has neither
  // `data-lit` nor the two variables. When lit, Ks.onColor derives the second colour from the
  // glow, so the two change together.
  return (
    <span
      className={styles.disc}
      data-lit={light ? "" : undefined}
      style={{ "--glow": light, "--on-glow": light && Ks.onColor(light) } as CSSProperties}
    >
      <Icon />
    </span>
  );
};
