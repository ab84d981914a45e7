/*
 * Runs forms in a real browser, in sheets, prompts and pages, to see that input is sent once,
 * survives a failure and is dropped only with consent. Opening a sheet or a prompt gives a
 * promise, which yields the answer after a save and undefined after a dismissal. The page tests go
 * through a router with a guard instead, and look at which page is shown afterwards. The layers
 * are in a store that all tests share, so it is emptied after each one.
 */
import { RouterProvider } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import {
  KsNumberField,
  KsTextField,
  openLayer,
  OverlayHost,
  showActionSheet,
  type LayerHandle,
} from "@/config/themes";
import { dismissOverlays, overlayStore } from "@/config/themes/overlay/overlayStore";
import { showWith } from "@/core/context/testing";
import { backStack } from "@/utils/backStack";
import { show } from "@/utils/testing/show";
import { FormBar } from "./FormBar";
import { FormSheet } from "./FormSheet";
import { promptText } from "./promptText";
import { letFormsBe, type Leaving } from "../page/openForms";
import { guardedRouter } from "../page/testing";
import { useForm } from "./useForm";
import { useUnsavedGuard } from "../page/openForms";

// Some tests end with their sheet still open, which would otherwise lie over the next one.
afterEach(() => overlayStore.setState({ layers: [] }));

/**
 * Without `exact` the name "Save" would also match a button called "Saved".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });

/**
 * The smallest form in a sheet. Whatever `send` returns becomes the result of the save, so a test
 * can hold it back, let it fail or choose the answer.
 */
function LimitSheet({ layer, send }: { layer: LayerHandle; send: (limit?: number) => unknown }) {
  const form = useForm<{ limit?: number | undefined }>({
    about: ["limit"],
    blank: {},
    save: async ({ limit }) => send(limit),
    failed: "The limit was not saved.",
  });
  return (
    <FormSheet layer={layer} form={form} title="Alarm">
      <KsNumberField label="Limit" max={100} {...form.field("limit")} />
    </FormSheet>
  );
}

test("a form stays while it saves, sends once, and keeps its input through a failure", async () => {
  showWith({});
  // Held open by hand, so that the test can act while the save is under way. Only the first call
  // gets this promise; the second returns undefined at once.
  const reply = Promise.withResolvers();
  const send = vi.fn().mockReturnValueOnce(reply.promise);
  const answer = openLayer((layer) => <LimitSheet layer={layer} send={send} />);
  await page.getByLabelText("Limit").fill("7,5");
  // Clicks on the element itself follow each other with nothing awaited in between, so the second
  // comes before the first save can have ended.
  const save = button("Save").element() as HTMLElement;
  save.click();
  save.click();
  await expect.element(button("Save")).toHaveAttribute("aria-busy");
  // Neither Back nor Escape may close the sheet now. If one did, the alert and the kept value
  // below would have no place to appear.
  backStack.pressBack();
  await userEvent.keyboard("{Escape}");
  expect(send.mock.calls).toEqual([[7.5]]);

  reply.reject(new Error("refused"));
  await expect.element(page.getByRole("alert")).toHaveTextContent("The limit was not saved.");
  await expect.element(page.getByLabelText("Limit")).toHaveValue("7.5");
  await button("Save").click();
  // The second `send` returned undefined, but the sheet answers true. Undefined would look like a
  // dismissal.
  expect(await answer).toBe(true);
});

/** A browser's reload, or its closed tab. */
const mayLeave = () => window.dispatchEvent(new Event("beforeunload", { cancelable: true }));

test("a sheet asks before it drops what was typed, and only then", async () => {
  showWith({});
  const open = () => openLayer((layer) => <LimitSheet layer={layer} send={() => undefined} />);
  const field = page.getByLabelText("Limit");
  const question = page.getByRole("alertdialog");

  const untouched = open();
  // Typing and clearing leads back to the blank state, which counts as unchanged, so the Escape
  // below closes the sheet without a question.
  await field.fill("7");
  await field.fill("");
  await userEvent.keyboard("{Escape}");
  expect(await untouched).toBeUndefined();
  await expect.element(field).not.toBeInTheDocument();

  const typed = open();
  await field.fill("7");
  // A right was taken away meanwhile.
  dismissOverlays({ unsaved: false });
  // The sheet holds unsaved input, so it is still there after the call above.
  expect(overlayStore.getState().layers).toHaveLength(1);
  await userEvent.keyboard("{Escape}");
  await question.getByRole("button", { name: "Cancel" }).click();
  await expect.element(field).toHaveValue("7");
  // `dispatchEvent` returns false once a listener has called `preventDefault`, which is how a page
  // makes the browser ask before it unloads.
  expect(mayLeave()).toBe(false);
  await userEvent.keyboard("{Escape}");
  await question.getByRole("button", { name: "Discard" }).click();
  expect(await typed).toBeUndefined();
});

test("a number that is wrong is never saved as none", async () => {
  showWith({});
  const send = vi.fn();
  void openLayer((layer) => <LimitSheet layer={layer} send={send} />);
  const field = page.getByLabelText("Limit");
  // The field ends at 100, so Enter has to stop at its message and not reach `send`.
  await field.fill("120");
  await userEvent.keyboard("{Enter}");
  await expect.element(field).toHaveAccessibleDescription("At most 100");
  // This can't be read as a number. Since `limit` is optional, passing it on as undefined would
  // look like a valid form without a limit.
  await field.fill("1x");
  await button("Save").click();
  await expect.element(field).toHaveAccessibleDescription("Enter a number");
  await expect.element(field).toHaveFocus();
  expect(send).not.toHaveBeenCalled();
});

test("a sheet with unsaved input outlasts any number of Escapes", async () => {
  showWith({});
  const answer = openLayer((layer) => <LimitSheet layer={layer} send={() => "saved"} />);
  await page.getByLabelText("Limit").fill("7");
  // The first Escape of a round brings up the question, the second closes the question but not the
  // sheet. Several rounds show that this leaves nothing behind that would let a later Escape
  // through.
  for (let round = 0; round < 3; round++) {
    await userEvent.keyboard("{Escape}");
    await expect.element(page.getByRole("alertdialog")).toBeVisible();
    await userEvent.keyboard("{Escape}");
    await expect.element(page.getByText("Discard the changes?")).not.toBeInTheDocument();
  }
  await button("Save").click();
  expect(await answer).toBe("saved");
});

test("a prompt without a name says so at its field and stays, and gives the name without its blanks", async () => {
  showWith({});
  const answer = promptText({ title: "Rename", label: "Name" });
  const field = page.getByLabelText("Name", { exact: true });
  await expect.element(field).toHaveFocus();
  // The keys go to whatever has the focus, so this relies on the check above. Blanks alone count
  // as no name.
  await userEvent.keyboard("  ");
  await button("Save").click();
  await expect.element(field).toHaveFocus();
  await expect.element(field).toHaveAccessibleDescription("Give it a name.");
  await userEvent.keyboard("Pump house {Enter}");
  expect(await answer).toBe("Pump house");
});

test("a prompt asks before it drops a text", async () => {
  showWith({});
  const answer = promptText({ title: "Rename", label: "Name", initial: "Roof" });
  const field = page.getByLabelText("Name", { exact: true });
  await field.fill("Pump house");
  backStack.pressBack();
  await page.getByRole("alertdialog").getByRole("button", { name: "Cancel" }).click();
  await expect.element(field).toHaveValue("Pump house");
  expect(mayLeave()).toBe(false);
  // Back at the initial text there is nothing to lose: the browser may unload the page, and Back
  // closes the prompt without a question.
  await field.fill("Roof");
  expect(mayLeave()).toBe(true);
  backStack.pressBack();
  expect(await answer).toBeUndefined();
});

test("a prompt whose save fails keeps the text", async () => {
  showWith({});
  // Fails once, then returns undefined. The prompt still answers with its text, not with what
  // `onSave` returned.
  const onSave = vi.fn().mockRejectedValueOnce(new Error("taken"));
  const answer = promptText({
    title: "Room",
    label: "Name",
    initial: "Roof",
    onSave,
    failed: () => "Taken",
  });
  // The text is still the initial one, and yet Save calls `onSave`: an unchanged name is sent like
  // any other.
  await button("Save").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Taken");
  await button("Save").click();
  expect(await answer).toBe("Roof");
  expect(onSave).toHaveBeenCalledTimes(2);
});

test("arrow keys lead to an action, which runs once, however often it is tapped", async () => {
  show(<OverlayHost />);
  const onSelect = vi.fn();
  // The `false` stands for an action that is left out by a condition. It must not take a place
  // among the arrow keys' stops.
  const shown = showActionSheet({ title: "Pump", actions: [false, { label: "Restart", onSelect }] });
  await expect.element(button("Restart")).toBeVisible();
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(button("Restart")).toHaveFocus();
  const entry = button("Restart").element() as HTMLElement;
  entry.click();
  entry.click();
  // Counting waits until the action sheet is done, so that a late second run would not be missed.
  await shown;
  expect(onSelect).toHaveBeenCalledOnce();
});

/**
 * Has unsaved changes from the start, without a form. Pressing the button calls `release`, which
 * lets people leave without a question.
 */
const Editor = () => {
  const release = useUnsavedGuard(true);
  return <button onClick={release}>Saved</button>;
};

/**
 * Opens an editor with the list behind it in the history, so that `back` leads there. The session
 * object is handed out as it is, so a test can change it later and the guard sees the change.
 */
const openEditor = async (editor = <Editor />) => {
  const session: { tokenScope?: string } = { tokenScope: "TENANT_ADMIN" };
  const routes = [
    { path: "/", element: "List" },
    { path: "/edit/*", element: editor },
  ];
  const router = guardedRouter(routes, ["/", "/edit"]);
  showWith({ login: { state: { getState: () => session } } }, <RouterProvider router={router} />);
  // Waits until the editor is there. That needs a button named "Saved" in whatever editor is
  // passed in.
  await button("Saved").hover();
  return { session, router, back: () => void router.navigate(-1) };
};

test("a page with unsaved changes is left only when people say so", async () => {
  const { back } = await openEditor();
  back();
  await button("Cancel").click();
  await expect.element(page.getByText("Discard the changes?")).not.toBeInTheDocument();
  await expect.element(button("Saved")).toBeVisible();
  // A cancelled question must not count as consent for the next attempt, so this one asks again.
  back();
  await button("Discard").click();
  await expect.element(page.getByText("List")).toBeVisible();
});

/**
 * A page with a real form. `leaving` is passed on only if given, so that the form's own default
 * applies otherwise.
 */
const Ticket = ({ save, leaving }: { save?: () => Promise<unknown>; leaving?: Leaving }) => {
  const form = useForm({
    about: ["ticket"],
    blank: { text: "" },
    save: async () => save?.(),
    ...(leaving && { leaving }),
  });
  return (
    <>
      <KsTextField label="Text" {...form.field("text")} />
      <FormBar form={form} label="Saved" />
    </>
  );
};

test.each<[what: string, leaving: Leaving | undefined, kept: string]>([
  ["asks, and drops what people give up", undefined, ""],
  ["drops it where nobody is asked", "drops", ""],
  ["keeps it for another time", "keeps", "The pump"],
])("a page with a form %s", async (_, leaving, kept) => {
  const { back, router } = await openEditor(<Ticket {...(leaving && { leaving })} />);
  const text = page.getByLabelText("Text");
  await text.fill("The pump");
  back();
  if (!leaving) await button("Discard").click();
  await expect.element(page.getByText("List")).toBeVisible();
  // A second visit shows what the first one left: an empty field after a drop, the typed text if
  // it was kept.
  void router.navigate("/edit");
  await expect.element(text).toHaveValue(kept);
});

test("a page that goes on from one thing to another asks for that one, too", async () => {
  const { back, router } = await openEditor(<Ticket />);
  for (const leave of [() => void router.navigate("/edit/next"), back]) {
    await page.getByLabelText("Text").fill("The pump");
    leave();
    await button("Discard").click();
    // The question has to be gone before the next round types into the field.
    await expect.element(page.getByText("Discard the changes?")).not.toBeInTheDocument();
  }
});

test("nobody is asked whose save is on its way", async () => {
  // This save never ends, so the form is still saving when Back is pressed.
  const { back } = await openEditor(<Ticket save={() => new Promise(() => {})} />);
  await page.getByLabelText("Text").fill("The pump");
  await button("Saved").click();
  back();
  await expect.element(page.getByText("List")).toBeVisible();
});

test("an idle wall closes a form without a question, and what was typed waits there", async () => {
  const { router } = await openEditor(<Ticket />);
  const text = page.getByLabelText("Text");
  await text.fill("The pump");
  // Without this call the same form would ask, and drop the text, as in the first case of the
  // table above.
  letFormsBe();
  void router.navigate("/");
  await expect.element(page.getByText("List")).toBeVisible();
  void router.navigate("/edit");
  await expect.element(text).toHaveValue("The pump");
});

test.each(["saved", "signed out"])("nobody is asked who has %s", async (what) => {
  // The editor's guard is on throughout. Either its release or the missing `tokenScope` has to be
  // enough to let people go.
  const { back, session } = await openEditor();
  if (what === "saved") await button("Saved").click();
  else delete session.tokenScope;
  back();
  await expect.element(page.getByText("List")).toBeVisible();
});
