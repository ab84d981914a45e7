/*
 * Shows an alert from the overlay store as a dialog and hands the answer to the layer's close:
 * true for the confirming button, false for the cancelling one, and nothing when it is dismissed
 * otherwise. Closing and removing are two steps: the layer is dropped from the store when the
 * dialog reports that it has closed.
 */
import { KsButton } from "../actions/KsButton";
import { KsDialog } from "./KsDialog";
import { dropLayer, type Layer } from "./overlayStore";

/** A message with one button, or a question with two. */
export function AlertLayer({ layer }: { layer: Extract<Layer, { kind: "alert" }> }) {
  const { alert, emphasis, open, close, id } = layer;
  return (
    <KsDialog
      alert
      open={open}
      onClose={() => close()}
      onClosed={() => dropLayer(id)}
      title={alert.title}
      actions={
        <>
          {alert.cancelText !== undefined && (
            <KsButton look="text" onClick={() => close(false)}>
              {alert.cancelText}
            </KsButton>
          )}
          <KsButton
            look={emphasis === "plain" ? "text" : "filled"}
            danger={emphasis === "danger"}
            // Enter must not destroy anything by itself.
            data-autofocus={emphasis === "danger" ? undefined : ""}
            onClick={() => close(true)}
          >
            {alert.confirmText}
          </KsButton>
        </>
      }
    >
      {alert.message}
    </KsDialog>
  );
}
