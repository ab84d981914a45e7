import { modalOf, type LayerHandle } from "@/config/themes";
import type { Filled } from "./useForm";

/** How a layer that is a form closes: with what its save has given, or giving the draft up. */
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
