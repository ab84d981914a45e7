import { modalOf, type LayerHandle } from "@/config/themes";
import type { Filled } from "./useForm";

/** For the frame of a layer that is a form. */
export interface FormLayer<Answer> {
  /** From `openLayer`. It closes with what the save gives. */
  readonly layer: LayerHandle<Answer>;
  /** What its fields fill in. */
  readonly form: Filled<Answer>;
  readonly saveLabel?: string | undefined;
}

/** Closes a layer that is a form, either with the result of its save or by discarding the draft. */
export const formLayer = <Answer>(
  layer: LayerHandle<Answer>,
  form: Filled<Answer>,
  unsaved = form.unsaved,
) => {
  const dismiss = () => {
    form.drop();
    layer.close();
  };
  return {
    dismiss,
    modal: modalOf({ ...layer, close: dismiss }, { busy: form.saving, unsaved }),
    submit: async () => {
      const answer = await form.save();
      if (answer !== undefined) layer.close(answer as Answer);
    },
  };
};
