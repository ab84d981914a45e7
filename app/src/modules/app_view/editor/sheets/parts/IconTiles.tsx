/*
 * A section of small tiles for picking an icon, with a tile for none in front. That tile has the
 * value "", which is also what a stored value counts as if no text can be read from it. On the way
 * out "" becomes undefined.
 */
import type { ReactNode } from "react";
import NoIcon from "~icons/material-symbols/block-outline";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { ChoiceTiles } from "@/widgets/pick/ChoiceTiles";
import { Section } from "./SettingsSheet";

interface Props {
  /**
   * None of these may have the value "", which is taken by the tile for none.
   */
  icons: readonly { value: string; label: string; face: ReactNode }[];
  /** As it is stored. */
  value: unknown;
  onChange: (icon: string | undefined) => void;
  disabled?: boolean;
}

export const IconTiles = ({ icons, value, onChange, disabled = false }: Props) => (
  <Section title={S.edIcon}>
    <ChoiceTiles
      hideTitle
      look="small"
      title={S.edIcon}
      tiles={[{ value: "", label: S.edNone, face: <NoIcon /> }, ...icons]}
      value={read.text(value) ?? ""}
      onChange={(icon) => onChange(icon || undefined)}
      disabled={disabled}
    />
  </Section>
);
