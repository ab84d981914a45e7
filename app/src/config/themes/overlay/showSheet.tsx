import { KsSheet } from "./KsSheet";
import { modalOf } from "./modalOf";
import { openLayer, type Draw } from "./overlay";

/** Opens a bottom sheet and waits for the answer that it closes with; undefined when it was dismissed. */
export const showSheet = <Answer = void,>(draw: Draw<Answer>, title?: string): Promise<Answer | undefined> =>
  openLayer<Answer>((layer) => (
    <KsSheet {...modalOf(layer)} title={title}>
      {draw(layer.close)}
    </KsSheet>
  ));
