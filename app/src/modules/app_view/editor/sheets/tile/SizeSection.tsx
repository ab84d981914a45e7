/*
 * Sets a tile's width and height in grid cells, by steppers or by chips with common sizes. Both
 * work on the same value and handler pair, and every change is committed at once as a whole box
 * through commitBox.
 */
import { KsChip, KsChipRow, KsStepper } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import type { AppBox } from "../../../layout/AppBox";
import { commitBox } from "../../commands/boxCommands";
import { Section } from "../parts/SettingsSheet";
import { withWidth, type OpenTile } from "./tileChanges";

const mostRows = 40;

/** The tile's size in the layout that is being edited. */
export const SizeSection = memo(
  ({ editor, id, cols, disabled, ...box }: OpenTile & AppBox & { cols: number; disabled: boolean }) => {
    // A wider tile may have to move left. In 4 columns, a tile at x 2 that grows to 3 cells moves
    // to x 1, and at 4 cells to x 0. A change of height leaves x and y alone.
    const width = { value: box.w, onChange: (w: number) => commitBox(editor, id, withWidth(box, w, cols)) };
    const height = { value: box.h, onChange: (h: number) => commitBox(editor, id, { ...box, h }) };
    const preset = (label: string, { value, onChange }: typeof width, cells: number) => (
      <KsChip check={false} selected={value === cells} disabled={disabled} onTap={() => onChange(cells)}>
        {label}
      </KsChip>
    );
    const stepper = (label: string) => ({
      label,
      less: S.edLess(label),
      more: S.edMore(label),
      min: 1,
      disabled,
    });
    // Half of an odd number of columns is rounded up, so 5 columns give 3. With a single column,
    // half and full are both 1.
    return (
      <Section title={S.edSize}>
        <KsStepper {...stepper(S.edWidth)} {...width} max={cols} />
        <KsChipRow wrap label={S.edWidth}>
          {preset(S.edHalf, width, Math.ceil(cols / 2))}
          {preset(S.edFull, width, cols)}
        </KsChipRow>
        <KsStepper {...stepper(S.edHeight)} {...height} max={mostRows} />
        <KsChipRow wrap label={S.edHeight}>
          {preset(S.edShort, height, 2)}
          {preset(S.edMedium, height, 3)}
          {preset(S.edTall, height, 4)}
          {preset(S.edTaller, height, 6)}
        </KsChipRow>
      </Section>
    );
  },
);
