import type { ReactNode } from "react";
import { createStore } from "zustand/vanilla";

export type NotificationType = "info" | "warn" | "success" | "error";

export type DialogContent = { title: string; message: string; confirmText: string; cancelText?: string };

export type SnackAction = { label: string; onTap: () => void };

/** A toast, or the snack bar: each takes the place of the one before it, not of the other. */
export type Notice = {
  id: number;
  place: "toast" | "snack";
  type: NotificationType | "done" | "plain";
  message: string;
  /** Infinite for one that stays until it is closed. */
  duration: number;
  action?: SnackAction | undefined;
  open: boolean;
};

/** Draws a view; `close` ends it with the answer that its opener waits for. */
export type Draw<Answer> = (close: (answer?: Answer) => void) => ReactNode;

/** What a sheet, dialog or full-screen view gets from `openLayer`, and hands on to its frame. */
export interface LayerHandle<Answer = unknown> {
  readonly open: boolean;
  /** Ends the layer with the answer that its opener waits for. */
  readonly close: (answer?: Answer) => void;
  /** For the frame: the closing motion has ended. */
  readonly onClosed?: () => void;
}

export type LayerContent =
  | { kind: "alert"; alert: DialogContent; emphasis: "plain" | "filled" | "danger" }
  | { kind: "own"; draw: (layer: LayerHandle) => ReactNode }
  /** A `held` view can only be left with its own buttons. */
  | { kind: "page"; draw: Draw<unknown>; held: boolean };

export type Layer = LayerContent & { id: number; open: boolean; close: (answer?: unknown) => void };

type Overlay = {
  notices: readonly Notice[];
  layers: readonly Layer[];
  /** The ids of layers that stay as they are, out of sight and out of reach. */
  covered: readonly number[];
  /** Open modal elements, the topmost last. The engine lets people reach nothing outside that one. */
  modals: readonly HTMLElement[];
  /** How many actions run behind the spinner. */
  busy: number;
};

export const overlayStore = createStore<Overlay>(() => ({
  notices: [],
  layers: [],
  covered: [],
  modals: [],
  busy: 0,
}));

let lastId = 0;
export const nextId = (): number => ++lastId;

/** Starts the closing motion of the notices that match; each leaves the store when its own has ended. */
export const closeNotices = (matches: (notice: Notice) => boolean): void =>
  overlayStore.setState(({ notices }) => ({
    notices: notices.map((notice) => (notice.open && matches(notice) ? { ...notice, open: false } : notice)),
  }));

export const dropNotice = (id: number): void =>
  overlayStore.setState(({ notices }) => ({ notices: notices.filter((notice) => notice.id !== id) }));

export const dropLayer = (id: number): void =>
  overlayStore.setState(({ layers }) => ({ layers: layers.filter((layer) => layer.id !== id) }));

const isHeld = (layer: Layer) => layer.kind === "page" && layer.held;

/**
 * Closes everything that shows an account's data or would act on it, busy or not: sheets, questions, an "Undo". Plain
 * messages stay, and so does a `held` layer.
 */
export const closeAccountOverlays = (): void => {
  for (const layer of overlayStore.getState().layers)
    if (layer.kind === "alert" ? layer.alert.cancelText : !isHeld(layer)) layer.close();
  closeNotices(({ action }) => action !== undefined);
};

/** Covered layers wait for their lock to open. */
export const closeLayers = (): void => {
  const { layers, covered } = overlayStore.getState();
  for (const layer of layers) if (!isHeld(layer) && !covered.includes(layer.id)) layer.close();
};

/** Hides the open layers when a lock closes over them. `uncoverLayers` shows them again. */
export const coverLayers = (): void =>
  overlayStore.setState(({ layers }) => ({
    covered: layers.filter(({ open }) => open).map(({ id }) => id),
  }));

export const uncoverLayers = (): void => {
  if (overlayStore.getState().covered.length > 0) overlayStore.setState({ covered: [] });
};

/** People who left the page without unlocking have left its layers, too: they must not appear over another page. */
export const dropCoveredLayers = (): void => {
  const { layers, covered } = overlayStore.getState();
  for (const layer of layers)
    if (covered.includes(layer.id) && !isHeld(layer)) {
      layer.close();
      dropLayer(layer.id);
    }
};

/**
 * Asks everything that covers the page to close, as Escape does: what is busy stays, and what is `unsaved` asks first,
 * or with false stays, too.
 */
export const dismissOverlays = ({ unsaved = true } = {}): void => {
  for (const modal of overlayStore.getState().modals.toReversed())
    if (modal instanceof HTMLDialogElement && (unsaved || !("unsaved" in modal.dataset)))
      modal.requestClose();
};
