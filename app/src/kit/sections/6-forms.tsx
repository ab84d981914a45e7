/*
 * Shows forms that open over the page, from buttons, and forms that stand in it. The alarm sheet
 * and the rename prompt share one pretended `save`, so both can be seen waiting, failing and
 * succeeding. The editor at the end runs in a small router of its own, where leaving with unsaved
 * changes can be tried without leaving this page.
 */
import { useState } from "react";
import { Link, RouterProvider } from "react-router";
import {
  KsButton,
  KsCheckbox,
  KsFullScreen,
  KsNumberField,
  KsTextField,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { MessageField } from "@/widgets/MessageField";
import { pickRange } from "@/widgets/pick/pickRange";
import { promptText } from "@/widgets/form/promptText";
import { SaveBar } from "@/widgets/form/FormBar";
import { useForm } from "@/widgets/form/useForm";
import { guardedRouter } from "@/widgets/page/testing";
import { useUnsavedGuard } from "@/widgets/page/openForms";
import { DeviceField } from "@/widgets/pick/DeviceField";
import { Row } from "../Row";

export const title = "Forms that stay while saving";

/**
 * Lives in the module, so the count goes on across forms and when the page is opened again.
 */
let saves = 0;
/** A server that takes its time, and refuses every other save. */
const save = async () => {
  // Long enough for the saving state of a form to be seen.
  await new Promise((resolve) => setTimeout(resolve, 900));
  // The count is read before it goes up: 0 is refused, 1 goes through, 2 is refused again. The
  // first save after loading fails, and a second try succeeds if no other form has saved in
  // between.
  if (saves++ % 2 === 0) throw new Error("Refused");
};

/**
 * The draft lives in `form`, which the fields change and `FormSheet` receives together with the
 * layer. `what` is the one value needed for saving, and spaces alone don't count, since it is
 * trimmed first. Device and repeat may stay undefined, so `blank` leaves them out.
 */
function AlarmSheet({ layer }: { layer: LayerHandle }) {
  const form = useForm<{ device?: string; what: string; repeat?: number | undefined }>({
    about: ["kit"],
    blank: { what: "" },
    save,
    failed: S.ralNotRaised,
  });
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.ralTitle}
      subtitle={S.ralHint}
      canSave={Boolean(form.draft.what.trim())}
      saveLabel={form.saving ? S.ralRaising : S.ralRaise}
    >
      <DeviceField value={form.draft.device} onChange={({ id }) => form.change({ device: id })} />
      <KsTextField label={S.ralWhat} placeholder={S.ralWhatHint} {...form.field("what")} />
      <KsNumberField label={S.escRepeatMin} whole min={0} max={1440} {...form.field("repeat")} />
    </FormSheet>
  );
}

const wholeScreen = (layer: LayerHandle) => (
  <KsFullScreen layer={layer} title={S.scNew}>
    <p style={{ padding: 16 }}>The cross, the back key and Escape close it.</p>
  </KsFullScreen>
);

/**
 * The checkbox takes the place of real edits: its value goes straight to the guard, and the link
 * then tries to leave.
 */
function Editor() {
  const [unsaved, setUnsaved] = useState(false);
  useUnsavedGuard(unsaved);
  return (
    <Row>
      <KsCheckbox label={S.unsavedChanges} checked={unsaved} onChange={setUnsaved} />
      <Link to="/away">Leave the page</Link>
    </Row>
  );
}

const pages = [
  { path: "/", element: <Editor /> },
  { path: "/away", element: <Link to="/">Back to the editor</Link> },
];

export default function Forms() {
  // Made in an initialiser, so once per mount. A router made at each render would start again and
  // forget where the user went.
  const [router] = useState(() => guardedRouter(pages));
  const rename = { title: "Rename device", label: S.wtName, initial: "Borewell pump", onSave: save };
  // Month 2 is March: from 09:00 on the 4th to 09:00 on the 5th, local time.
  const initial = { from: new Date(2025, 2, 4, 9), to: new Date(2025, 2, 5, 9) };
  return (
    <>
      <Row>
        <KsButton look="outlined" onClick={() => void openLayer((layer) => <AlarmSheet layer={layer} />)}>
          Form sheet
        </KsButton>
        <KsButton look="outlined" onClick={() => void promptText(rename)}>
          Prompt
        </KsButton>
        <KsButton
          look="outlined"
          onClick={() => void pickRange({ title: S.dxeWindow, withTime: true, initial })}
        >
          Range
        </KsButton>
        <KsButton look="outlined" onClick={() => void openLayer(wholeScreen)}>
          Full screen
        </KsButton>
      </Row>
      <Reply />
      {/* Contained, or it would stand at the bottom edge of this page. */}
      <div style={{ contain: "layout", minHeight: 150 }}>
        <SaveBar label={S.scSave} problem={S.escNeedName} onPressed={() => undefined} />
      </div>
      <RouterProvider router={router} />
    </>
  );
}

/**
 * Sending only empties the field, and `busy` stays false, so nothing is transmitted here.
 */
function Reply() {
  const [text, setText] = useState("");
  return (
    <MessageField
      label={S.supReply}
      sendLabel={S.supSend}
      value={text}
      onChange={setText}
      busy={false}
      onSend={() => setText("")}
    />
  );
}
