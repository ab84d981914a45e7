import { KsSheet } from "./KsSheet";
import { openLayer, type Draw } from "./overlay";

/** Opens a bottom sheet and waits for the answer that it closes with; undefined when it was dismissed. */
export const showSheet = <Answer = void,>(
  draw: Draw<Answer>,
  { title, held = false }: { title?: string; held?: boolean } = {},
): Promise<Answer | undefined> =>
  openLayer<Answer>(
    ({ open, close, onClosed }) => (
      <KsSheet open={open} onClosed={onClosed} onClose={held ? undefined : () => close()} title={title}>
        {draw(close)}
      </KsSheet>
    ),
    { held },
  );
