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
  const dismiss = async () => {
    const asks = typeof unsaved === "function" ? unsaved() : unsaved;
    if (!asks || (await confirmDiscard())) layer.close();
  };
  return { open: layer.open, onClosed: layer.onClosed, onClose: busy ? undefined : () => void dismiss() };
}
