import type { ModalState } from "./Modal";
import { confirmDiscard, type LayerHandle } from "./overlay";

interface Holds {
  /** Something is under way: the layer can't be dismissed. */
  busy?: boolean | undefined;
  /** Dismissing asks first. */
  unsaved?: boolean;
}

/** How the frame of a layer opens and is dismissed. */
export function modalOf(layer: LayerHandle<never>, { busy, unsaved = false }: Holds = {}): ModalState {
  const dismiss = async () => {
    if (!unsaved || (await confirmDiscard())) layer.close();
  };
  const { open, onClosed } = layer;
  return { open, onClosed, onClose: busy ? undefined : () => void dismiss(), unsaved };
}
