/*
 * Opens each kind of overlay from a button or a menu, with sample texts. Toasts and dialogs are
 * plain function calls that need no state here, and the answers of the dialogs are dropped. The
 * sheet works the other way round: it is part of the rendered tree and follows a state value.
 */
import { useState } from "react";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import ShareIcon from "~icons/material-symbols/share-outline";
import {
  KsButton,
  KsGradientButton,
  KsInfoButton,
  KsMenu,
  KsSheet,
  KsTextField,
  OvProgressIndicator,
} from "@/config/themes";
import {
  ksConfirm,
  ksSnackDone,
  showAlertDialog,
  showErrorNotification,
  showInfoNotification,
  showNotification,
  showSuccessNotification,
} from "@/config/themes/overlay/overlay";
import { Row } from "../Row";

export const title = "Toasts, dialogs, sheets, menus";

/**
 * For menu entries that have to be selectable but change nothing.
 */
const nothing = () => undefined;

/**
 * The wording of the confirmation. The button spreads it into its call and adds `danger` there.
 * Nobody reads the answer, so confirming deletes nothing.
 */
const question = {
  title: "Delete “Borewell pump”?",
  message: "Its readings and alarms go with it. You can’t undo this.",
  confirmLabel: "Delete",
};

export default function Overlays() {
  // The one thing that decides whether the sheet is open. The button sets it, and both closing and
  // "Save" reset it, so the sheet can't close unless `onClose` changes this value.
  const [renaming, setRenaming] = useState(false);
  // Kept here and not in the sheet, and written at each keystroke. What was typed is therefore
  // still there when the sheet opens again, even if it was closed without "Save".
  const [name, setName] = useState("Borewell pump");
  return (
    <>
      <Row>
        <KsButton look="outlined" onClick={() => showInfoNotification("A new version is ready")}>
          Info
        </KsButton>
        <KsButton look="outlined" onClick={() => showSuccessNotification("Pump started")}>
          Success
        </KsButton>
        <KsButton look="outlined" onClick={() => showNotification("The battery is low", "warn")}>
          Warning
        </KsButton>
        <KsButton
          look="outlined"
          onClick={() =>
            showErrorNotification("The pump didn’t answer. Check that it has power, then try again.")
          }
        >
          Error
        </KsButton>
        <KsButton look="outlined" onClick={() => ksSnackDone("Schedule saved")}>
          Done
        </KsButton>
      </Row>
      <Row>
        <KsButton look="outlined" onClick={() => void ksConfirm({ ...question, danger: true })}>
          Confirm
        </KsButton>
        <KsButton
          look="outlined"
          onClick={() =>
            void showAlertDialog({
              title: "Update needed",
              message: "This server is newer.",
              confirmText: "OK",
            })
          }
        >
          Alert
        </KsButton>
        <KsButton look="outlined" onClick={() => setRenaming(true)}>
          Sheet
        </KsButton>
      </Row>
      <Row>
        <KsMenu
          items={[
            { label: "Rename", icon: EditIcon, onSelect: nothing },
            { label: "Share", icon: ShareIcon, onSelect: nothing },
            { label: "Delete", icon: DeleteIcon, danger: true, onSelect: nothing },
          ]}
        />
        <KsInfoButton text="Readings older than a year are kept as daily averages." />
        <OvProgressIndicator size={36} />
        <OvProgressIndicator size={56} />
      </Row>
      <KsSheet
        open={renaming}
        onClose={() => setRenaming(false)}
        title="Rename device"
        actions={<KsGradientButton label="Save" onPressed={() => setRenaming(false)} />}
      >
        <KsTextField label="Name" value={name} onChange={setName} />
      </KsSheet>
    </>
  );
}
