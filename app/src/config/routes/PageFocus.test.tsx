import { pause } from "@kestrin/client";
import { useState } from "react";
import { createMemoryRouter, Link, Outlet, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { ksConfirm, KsButton } from "@/config/themes";
import { keepFocus } from "@/config/themes/focus/keepFocus";
import { showWith } from "@/core/context/testing";
import { PageFocus } from "./PageFocus";

const focused = () => document.activeElement?.textContent;

test("the focus goes to a new page's heading, and on the way back to what was left", async () => {
  const shell = (
    <>
      <Outlet />
      <PageFocus />
    </>
  );
  const list = (
    <main>
      <h1>Alarms</h1>
      <Link to="/alarm">Door left open</Link>
    </main>
  );
  const children = [
    { path: "/", element: list },
    { path: "/alarm", element: <h1>Alarm</h1> },
  ];
  const router = createMemoryRouter([{ element: shell, children }]);
  showWith({}, <RouterProvider router={router} />);
  await expect.element(page.getByRole("heading", { name: "Alarms" })).toBeVisible();
  expect(document.activeElement).toBe(document.body);

  await page.getByRole("link").click();
  await expect.poll(focused).toBe("Alarm");
  expect(document.title).toMatch(/^Alarm · /);
  await router.navigate(-1);
  await expect.poll(focused).toBe("Door left open");
});

test("a row that goes leaves the focus to its neighbour", async () => {
  const List = () => {
    const [names, setNames] = useState(["Door", "Freezer"]);
    return names.map((name) => (
      <article key={name}>
        <button onClick={() => setNames((all) => all.filter((other) => other !== name))}>Clear {name}</button>
      </article>
    ));
  };
  const stop = keepFocus();
  showWith(
    {},
    <main>
      <h1>Alarms</h1>
      <List />
    </main>,
  );
  await page.getByRole("button", { name: "Clear Door" }).click();
  await expect.poll(focused).toBe("Clear Freezer");
  await userEvent.keyboard("{Enter}");
  await expect.poll(focused).toBe("Alarms");
  stop();
});

test("a step that is done leaves the focus to the next one that is left", async () => {
  const Steps = () => {
    const [isDone, setDone] = useState(false);
    return (
      <section>
        <KsButton gone={isDone} onClick={() => setDone(true)}>
          Acknowledge
        </KsButton>
        <KsButton gone>Shelve</KsButton>
        <KsButton>Clear</KsButton>
      </section>
    );
  };
  const stop = keepFocus();
  showWith({}, <Steps />);
  await page.getByRole("button", { name: "Acknowledge" }).click();
  await expect.poll(focused).toBe("Clear");
  stop();
});

test("a button that waits for its answer keeps the focus, and a second press of a key does nothing elsewhere", async () => {
  const pressed: string[] = [];
  const Steps = () => {
    const [isBusy, setBusy] = useState(false);
    const [isOver, setOver] = useState(false);
    const arm = () => {
      pressed.push("Away");
      setBusy(true);
      setTimeout(setBusy, 300, false);
    };
    return (
      <section>
        <button onClick={() => pressed.push("Off")}>Off</button>
        <button disabled={isBusy} onClick={arm}>
          Away
        </button>
        {!isOver && <button onClick={() => setOver(true)}>Start</button>}
        <button onClick={() => pressed.push("Complete")}>Complete</button>
      </section>
    );
  };
  const stop = keepFocus();
  showWith({}, <Steps />);
  const press = async (name: string, keys: string) => {
    (await vi.waitUntil(() => page.getByRole("button", { name }).query() as HTMLElement | null)).focus();
    await userEvent.keyboard(keys);
  };
  await press("Away", "{Enter}{Enter}");
  await expect.poll(focused).toBe("Away");
  expect(pressed).toEqual(["Away"]);
  await press("Start", "{Enter}");
  await expect.poll(focused).toBe("Complete");
  await userEvent.keyboard("{Enter}");
  expect(pressed).toEqual(["Away"]);
  await pause(700);
  await userEvent.keyboard("{Enter>5/}");
  expect(pressed).toEqual(["Away", "Complete"]);
  stop();
});

test("a field that is locked while its text is on its way gets the focus back", async () => {
  let answer = () => {};
  const Invitation = () => {
    const [isBusy, setBusy] = useState(false);
    answer = () => setBusy(false);
    return (
      <section>
        <input disabled={isBusy} onKeyDown={() => setBusy(true)} />
        <button>Cancel</button>
      </section>
    );
  };
  const stop = keepFocus();
  showWith({}, <Invitation />);
  const field = await vi.waitUntil(() => document.querySelector("input"));
  field.focus();
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => document.activeElement).toBe(document.body);
  answer();
  await expect.poll(() => document.activeElement).toBe(field);
  stop();
});

test.each([
  ["a button that has asked something does so again at once", "button", 2],
  ["a switch that has asked something isn't turned back by the second press", "switch", 1],
])("%s", async (_, role, times) => {
  const press = vi.fn<() => void>(() => void ksConfirm({ title: "Sure?", message: "", confirmLabel: "Yes" }));
  showWith(
    {},
    <button role={role} aria-checked={role === "switch" ? false : undefined} onClick={press}>
      Pump
    </button>,
  );
  (await vi.waitUntil(() => page.getByText("Pump").query() as HTMLElement | null)).focus();
  await userEvent.keyboard("{Enter}");
  await expect.poll(focused).toBe("Yes");
  await pause(700);
  await userEvent.keyboard("{Enter}");
  await expect.poll(focused).toBe("Pump");
  await userEvent.keyboard("{Enter}");
  expect(press).toHaveBeenCalledTimes(times);
  await userEvent.keyboard("{Escape}");
});
