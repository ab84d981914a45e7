import { useLayoutEffect, useState } from "react";
import { createPortal } from "react-dom";
import { useStore } from "zustand";
import { NoticeBar } from "./NoticeBar";
import styles from "./Notices.module.css";
import { overlayStore } from "./overlayStore";

const makeBoard = () => {
  const board = document.createElement("div");
  board.className = styles.board!;
  board.popover = "manual";
  board.ariaLive = "polite";
  return board;
};

/**
 * Toasts and the snack bar, above everything. While a modal layer is open they stand inside it: the engine lets
 * neither taps nor screen readers reach anything outside.
 */
export function Notices() {
  const notices = useStore(overlayStore, ({ notices }) => notices);
  // Not inside a menu: it closes soon, people want to read it, and it covers the toasts.
  const modal = useStore(overlayStore, ({ modals }) => modals.findLast(({ dataset }) => !dataset["side"]));
  const [board] = useState(makeBoard);

  useLayoutEffect(() => {
    const home = modal ?? document.body;
    // A plain move would start the toast's motion anew.
    if (board.isConnected && "moveBefore" in home) home.moveBefore(board, null);
    else home.append(board);
    // Showing it again puts it above the newest layer.
    if (board.matches(":popover-open")) board.hidePopover();
    board.showPopover();
  }, [board, modal]);

  // A field that people are typing in must stay visible.
  useLayoutEffect(() => {
    board.removeAttribute("data-top");
    const field = document.activeElement;
    if (notices.length === 0 || !field?.matches("input, textarea")) return;
    board.toggleAttribute(
      "data-top",
      field.getBoundingClientRect().bottom > board.getBoundingClientRect().top,
    );
  }, [board, notices]);

  useLayoutEffect(() => () => board.remove(), [board]);

  return createPortal(
    notices.map((notice) => <NoticeBar key={notice.id} notice={notice} />),
    board,
  );
}
