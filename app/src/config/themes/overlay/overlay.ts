import type { ReactNode } from "react";
import { S } from "@/generated/S";
import { sameJson } from "@/utils/sameJson";
import {
  closeNotices,
  nextId,
  overlayStore,
  type DialogContent,
  type Draw,
  type LayerContent,
  type LayerHandle,
  type Notice,
  type NotificationType,
  type SnackAction,
} from "./overlayStore";

export type { DialogContent, Draw, LayerHandle, NotificationType, SnackAction };

// Toasts, dialogs and sheets for code that has no screen of its own. <OverlayHost/> renders them, also those that were
// requested before it was there.

const stays: Record<NotificationType, number> = { info: 4000, warn: 6000, success: 4000, error: 6000 };

function notify(notice: Omit<Notice, "id" | "open">): number {
  const id = nextId();
  closeNotices(({ place }) => place === notice.place);
  overlayStore.setState(({ notices }) => ({
    notices: [...notices, { ...notice, id, open: true }],
  }));
  return id;
}

function showLayer(content: LayerContent, over?: AbortSignal): Promise<unknown> {
  const { promise, resolve } = Promise.withResolvers<unknown>();
  const id = nextId();
  const close = (answer?: unknown) => {
    resolve(answer);
    overlayStore.setState(({ layers }) => ({
      layers: layers.map((layer) => (layer.id === id ? { ...layer, open: false } : layer)),
    }));
  };
  overlayStore.setState(({ layers }) => ({ layers: [...layers, { ...content, id, open: true, close }] }));
  over?.addEventListener("abort", () => close());
  return promise;
}

/** Shows a toast in place of the one on screen. Durations are in milliseconds. */
export function showNotification(message: string, type: NotificationType, duration = stays[type]): void {
  notify({ place: "toast", type, message, duration });
}

export const showErrorNotification = (message: string, duration?: number): void =>
  showNotification(message, "error", duration);

export const showInfoNotification = (message: string): void => showNotification(message, "info");

export const showSuccessNotification = (message: string, duration?: number): void =>
  showNotification(message, "success", duration);

export const hideNotification = (): void => closeNotices(({ place }) => place === "toast");

/** True for the confirming button, false for the cancel button, undefined when closed another way. */
export const showOvDialog = (content: DialogContent): Promise<boolean | undefined> =>
  showLayer({ kind: "alert", alert: content, emphasis: "plain" }) as Promise<boolean | undefined>;

/** It closes by itself once `over` says that its message is outdated. */
export async function showAlertDialog(content: DialogContent, over?: AbortSignal): Promise<void> {
  await showLayer({ kind: "alert", alert: content, emphasis: "plain" }, over);
}

export type Question = {
  title: string;
  message: string;
  confirmLabel: string;
  cancelLabel?: string;
  /** For what can't be undone: the confirming button is red. */
  danger?: boolean;
};

/** True only when people pressed the confirming button. */
export async function ksConfirm(question: Question): Promise<boolean> {
  const { title, message, confirmLabel, cancelLabel = S.cancel, danger } = question;
  const alert = { title, message, confirmText: confirmLabel, cancelText: cancelLabel };
  // A double tap can ask twice before React renders the question.
  const isAsked = overlayStore
    .getState()
    .layers.some((layer) => layer.open && layer.kind === "alert" && sameJson(layer.alert, alert));
  if (isAsked) return false;
  return (await showLayer({ kind: "alert", alert, emphasis: danger ? "danger" : "filled" })) === true;
}

/** Asks before what can't be undone. */
export const ksConfirmLoss = (title: string, message: string, confirmLabel = S.delete): Promise<boolean> =>
  ksConfirm({ title, message, confirmLabel, danger: true });

/** Says in the snack bar that something is done. It stays when the next request removes the toasts. */
export const ksSnackDone = (text: string): void =>
  void notify({ place: "snack", type: "done", message: text, duration: 4000 });

type SnackOptions = {
  /** A button beside the text, such as "Undo". */
  action?: SnackAction | undefined;
  /** In milliseconds: 4 seconds, 8 with an action. */
  duration?: number;
  /** Stays until people close it or the next one comes. */
  lasting?: boolean;
};

/** Shows a text in the snack bar, in place of the one there. Calling the result takes this one away. */
export function showSnack(text: string, { action, duration, lasting }: SnackOptions = {}): () => void {
  const stay = lasting ? Infinity : (duration ?? (action ? 8000 : 4000));
  const id = notify({ place: "snack", type: "plain", message: text, duration: stay, action });
  return () => closeNotices((notice) => notice.id === id);
}

/** Opens a view over the whole screen, for a task that is a small page of its own, and waits for its answer. */
export const showFullScreenDialog2 = <Answer = void>(
  draw: Draw<Answer>,
  { held = false } = {},
): Promise<Answer | undefined> =>
  showLayer({ kind: "page", draw: draw as Draw<unknown>, held }) as Promise<Answer | undefined>;

/**
 * Opens a view that has a frame of its own, such as a FormSheet, and waits for its answer; undefined if it was
 * dismissed. The view starts afresh each time. It is outside the router: `navigateTo` opens pages from there.
 */
export const openLayer = <Answer = unknown>(
  draw: (layer: LayerHandle<Answer>) => ReactNode,
): Promise<Answer | undefined> => showLayer({ kind: "own", draw }) as Promise<Answer | undefined>;

/** Asks before unsaved input is discarded. True if it may be. */
export const confirmDiscard = (question: Partial<Question> = {}): Promise<boolean> =>
  ksConfirm({
    title: S.cpDiscardTitle,
    message: S.ndLeaveBody,
    confirmLabel: S.cpDiscard,
    danger: true,
    ...question,
  });

/** Passed to services as an argument, so that a test can replace it. */
export const overlayService = {
  showNotification,
  showErrorNotification,
  showInfoNotification,
  showSuccessNotification,
  hideNotification,
  showOvDialog,
  showAlertDialog,
};
export type OverlayService = typeof overlayService;
