import type { ComponentType } from "react";
import type { Icon } from "@/config/themes";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";

/** A line of the hub, and the page behind it. */
export interface ConfigEntry {
  /** The last part of its address. */
  readonly name: string;
  readonly title: string;
  readonly subtitle: string;
  readonly icon: Icon;
  readonly tint: string;
  /** False where the device is known to lack it. */
  readonly isThere?: boolean;
  /** Device sections of the permission map, any of which opens it. They aren't the device's own section names. */
  readonly rights: readonly string[];

  // It opens one of these.
  readonly page?: (() => Promise<ComponentType>) | undefined;
  readonly web?: { readonly section: string; readonly title?: string };
  readonly elsewhere?: "/devices/device/:id/remote";
}

/** Depends on the device's capabilities, as far as they are known. */
export type ConfigGroup = (can: DeviceCapabilities | undefined) => {
  readonly title: string;
  readonly entries: readonly ConfigEntry[];
};

/** An unknown count may be more than 0. */
export const hasSome = (count: number | undefined) => count === undefined || count > 0;
