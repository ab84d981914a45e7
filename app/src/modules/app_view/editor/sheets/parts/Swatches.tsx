/*
 * A section for choosing one of a fixed set of colours, or none. As with the icon tiles, "" stands
 * for none inside the component and is reported as undefined.
 */
import CheckIcon from "~icons/material-symbols/check-rounded";
import NoColorIcon from "~icons/material-symbols/format-color-reset-outline-rounded";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { ChoiceTiles } from "@/widgets/pick/ChoiceTiles";
import { Section } from "./SettingsSheet";

interface Props {
  title: string;
  /** As it is stored. */
  value: unknown;
  onChange: (color: string | undefined) => void;
  disabled?: boolean;
}

/**
 * Keep these in upper case: the stored value is put in upper case before it is compared, so
 * "#4a6cff" selects the first swatch. A stored colour that isn't in the list selects no tile.
 */
const swatches = ["#4A6CFF", "#7C5CFF", "#18C8C8", "#22C58B", "#FFB020", "#F97316", "#FF5A65", "#EC4899"].map(
  (color) => ({ value: color, label: color, color, face: <CheckIcon /> }),
);

export const Swatches = ({ title, value, onChange, disabled = false }: Props) => (
  <Section title={title}>
    <ChoiceTiles
      hideTitle
      look="swatches"
      title={title}
      tiles={[{ value: "", label: S.edNone, face: <NoColorIcon /> }, ...swatches]}
      value={read.text(value)?.toUpperCase() ?? ""}
      onChange={(color) => onChange(color || undefined)}
      disabled={disabled}
    />
  </Section>
);
