import type { ModalState } from "./Modal";
import { confirmDiscard, type LayerHandle } from "./overlay";

export interface Holds {
  /** Something is under way: nothing dismisses the layer. */
  busy?: boolean | undefined;
  /** Dismissing asks first. */
  unsaved?: boolean | (() => boolean) | undefined;
}

/** How the frame of a layer opens and is dismissed. */
export function modalOf(layer: LayerHandle<never>, { busy, unsaved }: Holds = {}): ModalState {
  const isUnsaved = () => (typeof unsaved === "function" ? unsaved() : unsaved === true);
  const dismiss = async () => {
    if (!isUnsaved() || (await confirmDiscard())) layer.close();
  };
  const { open, onClosed } = layer;
  return { open, onClosed, onClose: busy ? undefined : () => void dismiss(), isUnsaved };
}
