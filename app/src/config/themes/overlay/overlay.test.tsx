import { StrictMode, type ReactNode } from "react";
import { flushSync } from "react-dom";
import { createRoot, type Root } from "react-dom/client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { backStack } from "@/utils/backStack";
import "../base.css";
import { KsSelect } from "../fields/KsSelect";
import { KsMenu } from "./KsMenu";
import { KsSheet } from "./KsSheet";
import { modalOf } from "./modalOf";
import { ksConfirm, ksSnackDone, overlayService, showFullScreenDialog2, showSnack } from "./overlay";
import { showSheet } from "./showSheet";
import { useLayer } from "./useLayer";
import { OverlayHost } from "./OverlayHost";
import { closeAccountOverlays, overlayStore } from "./overlayStore";

const { showErrorNotification, showSuccessNotification, hideNotification, showOvDialog } = overlayService;

let root: Root;
const rename = vi.fn<() => void>();

const show = () =>
  root.render(
    <StrictMode>
      <button type="button">Opener</button>
      <KsMenu
        items={[
          { label: "Rename", onSelect: rename },
          { label: "Delete", danger: true, onSelect: vi.fn<() => void>() },
        ]}
      >
        {(trigger) => (
          <button type="button" {...trigger}>
            More
          </button>
        )}
      </KsMenu>
      <OverlayHost />
    </StrictMode>,
  );

beforeEach(() => {
  root = createRoot(document.body.appendChild(document.createElement("div")));
});

afterEach(() => {
  root.unmount();
  overlayStore.setState({ notices: [], layers: [], modals: [] });
  vi.useRealTimers();
  document.documentElement.dir = "";
  document.body.replaceChildren();
});

const button = (name: string) => page.getByRole("button", { name });
const question = { title: "Delete pump?", message: "<b>All</b> readings go.", confirmLabel: "Delete" };

test("a dialog takes the focus, keeps it in and gives it back", async () => {
  show();
  await expect.element(button("Opener")).toBeVisible();
  button("Opener").element().focus();
  const answer = ksConfirm({ ...question, danger: true });

  await expect.element(page.getByRole("alertdialog", { name: "Delete pump?" })).toBeVisible();
  await expect.element(page.getByText("<b>All</b> readings go.")).toBeVisible();
  // Enter pressed too soon must not delete.
  await expect.element(button("Cancel")).toHaveFocus();
  await userEvent.tab();
  await expect.element(button("Delete")).toHaveFocus();
  button("Opener").element().focus();
  await expect.element(button("Delete")).toHaveFocus();

  await userEvent.keyboard("{Enter}");
  expect(await answer).toBe(true);
  await expect.element(button("Opener")).toHaveFocus();
  await expect.element(page.getByRole("alertdialog")).not.toBeInTheDocument();
});

test.each([
  ["the cancel button", () => button("Cancel").click()],
  ["Escape", () => userEvent.keyboard("{Escape}")],
  ["the back key", () => backStack.pressBack()],
  ["a tap outside", () => page.getByRole("alertdialog").click({ position: { x: -20, y: -20 }, force: true })],
])("a question left by %s is answered with no", async (_, leave) => {
  show();
  const answer = ksConfirm(question);
  // The second half of a double tap.
  expect(await ksConfirm(question)).toBe(false);
  await expect.element(page.getByRole("alertdialog")).toBeVisible();
  await leave();
  expect(await answer).toBe(false);
});

test("Escape and the back key close the topmost layer only", async () => {
  show();
  // Both open without a touch or key between them, where the engine by itself would close both.
  const sheet = showSheet(() => <p>Sheet</p>, "Rooms");
  await expect.element(page.getByRole("dialog", { name: "Rooms" })).toBeVisible();
  const first = showOvDialog({ title: "First", message: "", confirmText: "OK" });
  await expect.element(page.getByRole("alertdialog", { name: "First" })).toBeVisible();

  await userEvent.keyboard("{Escape}");
  expect(await first).toBeUndefined();
  await expect.element(page.getByRole("alertdialog")).not.toBeInTheDocument();
  await expect.element(page.getByText("Sheet")).toBeVisible();

  const second = showOvDialog({ title: "Second", message: "", confirmText: "OK" });
  await expect.element(page.getByRole("alertdialog", { name: "Second" })).toBeVisible();
  backStack.pressBack();
  expect(await second).toBeUndefined();
  await expect.element(page.getByText("Sheet")).toBeVisible();

  backStack.pressBack();
  expect(await sheet).toBeUndefined();
  expect(backStack.pressBack()).toBe(false);
});

test("a sheet gives its answer, and pulling it down closes it without one", async () => {
  show();
  const chosen = showSheet<string>((close) => (
    <button type="button" onClick={() => close("kitchen")}>
      Kitchen
    </button>
  ));
  await button("Kitchen").click();
  expect(await chosen).toBe("kitchen");

  const pulled = showSheet(() => <p style={{ height: 200 }}>Rooms</p>);
  await expect.element(page.getByText("Rooms")).toBeVisible();
  const head = document.querySelector("dialog[open] [data-head]")!;
  const drag = (type: string, clientY: number) =>
    head.dispatchEvent(
      new PointerEvent(type, { bubbles: true, isPrimary: true, pointerId: 1, clientX: 100, clientY }),
    );
  const capture = vi.spyOn(Element.prototype, "setPointerCapture").mockImplementation(() => undefined);
  drag("pointerdown", 500);
  for (const y of [520, 600, 700]) drag("pointermove", y);
  drag("pointerup", 700);
  capture.mockRestore();
  expect(await pulled).toBeUndefined();
});

test("a closing sheet is no longer there for a screen reader, though it still fades", async () => {
  show();
  const closed = showSheet(() => <p>Rooms</p>);
  await expect.element(page.getByRole("dialog")).toBeVisible();
  const sheet = document.querySelector("dialog")!;
  const fading = sheet.animate({ opacity: 0 }, 60_000);
  backStack.pressBack();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  expect(sheet).toMatchObject({ isConnected: true, inert: true });
  fading.finish();
  await closed;
});

test("a view that is held stays until its own button is pressed", async () => {
  show();
  const agreed = showFullScreenDialog2<boolean>(
    (close) => (
      <button type="button" onClick={() => close(true)}>
        Agree
      </button>
    ),
    { held: true },
  );
  await expect.element(button("Agree")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  backStack.pressBack();
  document.querySelector<HTMLDialogElement>("dialog[open]")!.close();
  await expect.element(button("Agree")).toBeVisible();
  await button("Agree").click();
  expect(await agreed).toBe(true);
});

test("a menu moves by arrow keys, calls its entry and gives the focus back", async () => {
  show();
  await button("More").click();
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(page.getByRole("menuitem", { name: "Rename" })).toHaveFocus();
  await userEvent.keyboard("{ArrowUp}");
  await expect.element(page.getByRole("menuitem", { name: "Delete" })).toHaveFocus();
  await userEvent.keyboard("r{Enter}");
  expect(rename).toHaveBeenCalledOnce();
  await expect.element(button("More")).toHaveFocus();
});

test("on a low screen, a long menu at the bottom stands above its button and scrolls", async () => {
  await page.viewport(780, 360);
  const items = Array.from({ length: 12 }, (_, place) => ({
    label: `Entry ${place}`,
    onSelect: vi.fn<() => void>(),
  }));
  root.render(
    <div style={{ position: "fixed", insetInline: 0, bottom: 0 }}>
      <KsMenu items={items}>
        {(trigger) => (
          <button type="button" {...trigger}>
            More
          </button>
        )}
      </KsMenu>
    </div>,
  );
  await button("More").click();
  await expect.element(page.getByRole("menuitem", { name: "Entry 0" })).toBeInViewport({ ratio: 1 });
  await page.getByRole("menuitem", { name: "Entry 11" }).click();
  expect(items[11]?.onSelect).toHaveBeenCalledOnce();
  await page.viewport(390, 844);
});

test.each(["ltr", "rtl"])(
  "in %s, a menu shows whole though its button reaches out of the screen",
  async (dir) => {
    root.render(
      <div dir={dir} style={{ position: "fixed", insetInlineEnd: -40, top: 100 }}>
        <KsMenu items={[{ label: "Every site", onSelect: () => undefined }]}>
          {(trigger) => (
            <button type="button" style={{ width: 120 }} {...trigger}>
              Site
            </button>
          )}
        </KsMenu>
      </div>,
    );
    await button("Site").click();
    await expect.element(page.getByRole("menu")).toBeInViewport({ ratio: 1 });
  },
);

test.each(["ltr", "rtl"] as const)(
  "in %s, a menu and the options of a select lie at what opens them",
  async (dir) => {
    document.documentElement.dir = dir;
    // Too long for either side of its field.
    const hours = Array.from({ length: 24 }, (_, hour) => ({ label: `${hour}:00`, value: hour }));
    root.render(
      <div style={{ position: "fixed", insetInlineEnd: 60, top: 400, width: 200 }}>
        <KsSelect label="Hour" options={hours} value={20} onChange={vi.fn()} />
        <KsMenu items={[{ label: "Every site", onSelect: vi.fn() }]}>
          {(trigger) => (
            <button type="button" style={{ width: 200 }} {...trigger}>
              Site
            </button>
          )}
        </KsMenu>
      </div>,
    );
    const end = (element: Element) => element.getBoundingClientRect()[dir === "ltr" ? "right" : "left"];
    for (const opener of [page.getByRole("combobox"), button("Site")]) {
      await opener.click();
      await expect.poll(() => document.querySelector("dialog[open]")).not.toBeNull();
      expect(end(document.querySelector("dialog[open]")!)).toBeCloseTo(end(button("Site").element()), 0);
      await expect.element(page.elementLocator(document.activeElement!)).toBeInViewport();
      await userEvent.keyboard("{Escape}");
    }
  },
);

test("a toast shown before the host is there waits for it, and a second takes its place", async () => {
  showErrorNotification("No answer");
  showErrorNotification("<i>Still</i> no answer");
  show();
  await expect.element(page.getByText("<i>Still</i> no answer")).toBeVisible();
  await expect.element(page.getByText("No answer", { exact: true })).not.toBeInTheDocument();
});

test.each([
  ["an error", () => showErrorNotification("Text"), 6000, true],
  ["a success", () => showSuccessNotification("Text"), 4000, false],
  ["a success with a time of its own", () => showSuccessNotification("Text", 3000), 3000, false],
])("%s stays for its time", async (_, notify, time, closable) => {
  show();
  await expect.element(button("Opener")).toBeVisible();
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  // Synchronous, because each check of a wait would advance the fake clock.
  flushSync(notify);
  expect(page.getByText("Text").query()).not.toBeNull();
  expect(button("Close").query() !== null).toBe(closable);
  const isOpen = () => overlayStore.getState().notices[0]?.open;
  vi.advanceTimersByTime(time - 1);
  expect(isOpen()).toBe(true);
  vi.advanceTimersByTime(1);
  expect(isOpen()).toBeFalsy();
  await expect.element(page.getByText("Text")).not.toBeInTheDocument();
});

test("an error can be closed while a sheet is open, and what is done outlives the toasts", async () => {
  show();
  void showSheet(() => <p>Sheet</p>);
  await expect.element(page.getByText("Sheet")).toBeVisible();
  showErrorNotification("No answer");
  ksSnackDone("Saved");
  await button("Close").click();
  await expect.element(page.getByText("No answer")).not.toBeInTheDocument();
  hideNotification();
  await expect.element(page.getByText("Saved")).toBeVisible();
});

test("when the account leaves, what could show or change its things closes, and what only tells stays", async () => {
  const sheet = showSheet(() => <p>Boiler pump</p>);
  const question = ksConfirm({ title: "Delete?", message: "Boiler pump", confirmLabel: "Delete" });
  void overlayService.showAlertDialog({ title: "Too old", message: "The server", confirmText: "Close" });
  showSnack("Removed", { action: { label: "Undo", onTap: rename } });
  showErrorNotification("The session has ended");

  closeAccountOverlays();
  expect([await sheet, await question]).toEqual([undefined, false]);
  const { layers, notices } = overlayStore.getState();
  expect(layers.filter(({ open }) => open)).toMatchObject([{ alert: { title: "Too old" } }]);
  expect(notices.filter(({ open }) => open)).toMatchObject([{ message: "The session has ended" }]);
});

const Tank = ({ level }: { level: number }) => {
  const open = useLayer<string>((layer, name) => (
    <KsSheet {...modalOf(layer)} title={name}>
      {level} %
    </KsSheet>
  ));
  return <button onClick={() => void open("Rain water")}>{level}</button>;
};

test("a sheet about something on the page moves on with it, and stays when that has gone", async () => {
  const draw = (page: ReactNode) =>
    root.render(
      <>
        {page}
        <OverlayHost />
      </>,
    );
  draw(<Tank level={80} />);
  await button("80").click();
  const sheet = page.getByRole("dialog", { name: "Rain water" });
  await expect.element(sheet).toHaveTextContent("80 %");
  draw(<Tank level={12} />);
  await expect.element(sheet).toHaveTextContent("12 %");
  draw(undefined);
  await expect.element(sheet).toHaveTextContent("12 %");
});
