/*
 * Opens a sheet with a single range field and passes on what people settle on. The form's draft
 * starts as `initial`, the field edits that draft, and `save` returns it unchanged, so nothing is
 * stored on the way.
 */
import type { ComponentProps } from "react";
import { KsRangeField, openLayer, type DateRange, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "../form/FormSheet";
import { useForm } from "../form/useForm";

/**
 * `value` and `onChange` are left out because the form's draft supplies them.
 */
interface Question extends Omit<ComponentProps<typeof KsRangeField>, "value" | "onChange"> {
  title: string;
  initial: DateRange;
}

/** Asks for a range in a sheet, as the "Custom…" entry among a few fixed ones does. */
export const pickRange = (question: Question): Promise<DateRange | undefined> =>
  openLayer<DateRange>((layer) => <RangeSheet layer={layer} {...question} />);

function RangeSheet({ layer, title, initial, ...field }: Question & { layer: LayerHandle<DateRange> }) {
  const form = useForm({ about: ["range"], fleeting: true, blank: initial, save: async (range) => range });
  return (
    <FormSheet layer={layer} form={form} title={title} saveLabel={S.done}>
      <KsRangeField {...field} value={form.draft} onChange={form.change} />
    </FormSheet>
  );
}
