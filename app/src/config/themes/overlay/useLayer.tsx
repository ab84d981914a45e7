import { useLayoutEffect, useState, type ReactNode } from "react";
import { useStore } from "zustand";
import { createStore, type StoreApi } from "zustand/vanilla";
import { openLayer, type LayerHandle } from "./overlay";

type Draw<About, Answer> = (layer: LayerHandle<Answer>, about: About) => ReactNode;

/**
 * `openLayer` for more about something on the page. What `openLayer` draws stays as it was at the tap; this is updated
 * with the page below it.
 */
export const useLayer = <About = void, Answer = unknown>(draw: Draw<About, Answer>) => {
  const [newest] = useState(() => createStore(() => ({ draw })));
  useLayoutEffect(() => newest.setState({ draw }));
  return (about: About) => openLayer<Answer>((layer) => <Drawn {...{ newest, layer, about }} />);
};

const Drawn = <About, Answer>(props: {
  newest: StoreApi<{ draw: Draw<About, Answer> }>;
  layer: LayerHandle<Answer>;
  about: About;
}) => useStore(props.newest).draw(props.layer, props.about);
