/*
 * Ties a switch tile to one boolean member of the kiosk configuration, read from the store and
 * written back under the same name.
 */
import type { ComponentProps } from "react";
import { useStore } from "zustand";
import { KsSwitchTile } from "@/config/themes";
import { useServices } from "@/core/context/services";
import type { KioskConfig } from "@/utils/services/kiosk/KioskConfig";

interface Props extends Omit<ComponentProps<typeof KsSwitchTile>, "value" | "onChanged"> {
  /**
   * Turns each member that isn't boolean into never; the lookup by keyof then leaves a union of
   * the boolean names, so the compiler refuses a number or a text.
   */
  of: { [Name in keyof KioskConfig]: KioskConfig[Name] extends boolean ? Name : never }[keyof KioskConfig];
}

/** A switch for a setting of the wall display. */
export const WallSwitch = ({ of, ...tile }: Props) => {
  const { kiosk } = useServices();
  // Selects a single boolean, so a change of another member doesn't render the tile again.
  const value = useStore(kiosk.config, (config) => config[of]);
  return <KsSwitchTile {...tile} value={value} onChanged={(on) => void kiosk.update({ [of]: on })} />;
};
