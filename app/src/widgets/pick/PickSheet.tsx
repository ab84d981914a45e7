import { modalOf, openLayer, type LayerHandle } from "@/config/themes";
import type { Choice, Offer } from "./Choice";
import { ChoiceSheet } from "./ChoiceSheet";

interface PickOne<T extends Choice> extends Offer<T> {
  /** The id of the current choice. */
  chosen?: string | undefined;
}

/** One out of a list of any length. A tap closes the sheet with it. */
export const PickSheet = <T extends Choice>({
  layer,
  chosen,
  ...offer
}: PickOne<T> & { layer: LayerHandle<T> }) => (
  <ChoiceSheet
    offer={offer}
    sheet={modalOf(layer)}
    chosen={new Set(chosen === undefined ? [] : [chosen])}
    onTap={layer.close}
  />
);

/** For a complete list. One that is loaded needs a view around a PickSheet, as in `pickDevice`. */
export const pickOne = <T extends Choice>(question: PickOne<T> & { choices: readonly T[] }) =>
  openLayer<T>((layer) => <PickSheet layer={layer} {...question} />);
