/*
 * Plays a second user by reassigning the module's `stored` value while a rendered form, or a bare
 * `saveOver` call, still holds an older state. The form goes through load, edit and save; `read`
 * then delivers the changed value, so each save has to merge or ask. The steps of the first test
 * build on each other, since every save sets what the next edit is compared with.
 */
import { useQueryClient } from "@tanstack/react-query";
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { KsTextField, OverlayHost } from "@/config/themes";
import { overlayStore } from "@/config/themes/overlay/overlayStore";
import { showWith } from "@/core/context/testing";
import { show } from "@/utils/testing/show";
import { SaveCalledOff } from "./SaveCalledOff";
import { saveOver } from "./saveOver";
import { useStoredForm } from "./useStoredForm";

// The layers are in a module-wide store, so a question left open by one test would still be there
// in the next.
afterEach(() => overlayStore.setState({ layers: [] }));

interface Van {
  readonly plate: string;
  readonly limit: string;
}

let stored: Van;
const read = vi.fn(async (): Promise<Van | undefined> => stored);
const write = vi.fn(async (van: Van) => void (stored = van));

const VanForm = () => {
  const queries = useQueryClient();
  const { load, change, save } = useStoredForm({
    key: ["van"],
    read,
    unset: { plate: "", limit: "" },
    write,
    done: "Saved",
    failed: "Not saved",
  });
  const field = (name: keyof Van) => (
    <KsTextField
      label={name}
      value={load.data?.[name] ?? ""}
      onChange={(text) => change((van) => ({ ...van, [name]: text }))}
    />
  );
  return (
    <>
      {field("plate")}
      {field("limit")}
      <button onClick={() => void queries.invalidateQueries()}>reload all</button>
      <button onClick={() => void save()}>save</button>
    </>
  );
};

test("a form reads once, saves over what is stored by then, and asks where both changed the same", async () => {
  stored = { plate: "KA 01", limit: "80" };
  showWith({ login: { state: createStore(() => ({})) } }, <VanForm />);
  const [plate, limit] = [page.getByLabelText("plate"), page.getByLabelText("limit")];
  // The form's button is `save` and the question's is `Save`; without `exact` the name would match
  // both, as case is ignored.
  const press = (name: string) => page.getByRole("button", { name, exact: true }).click();
  await expect.element(plate).toHaveValue("KA 01");
  await plate.fill("KA 02");
  stored = { plate: "KA 01", limit: "60" };
  // Forgets the first load, so that the check below counts only what the reload causes.
  read.mockClear();
  await press("reload all");
  expect(read).not.toHaveBeenCalled();
  await press("save");
  // The draft still had 80. Seeing 60 means that the other change was merged in and the save has
  // come back to the form.
  await expect.element(limit).toHaveValue("60");
  expect(stored).toEqual({ plate: "KA 02", limit: "60" });

  await limit.fill("70");
  // Now both sides have moved away from 60, the draft to 70 and the store to 50, which can't be
  // merged without asking.
  stored = { ...stored, limit: "50" };
  await press("save");
  await press("Cancel");
  await expect.element(limit).toHaveValue("70");
  expect(stored.limit).toBe("50");
  await press("save");
  await press("Save");
  await vi.waitFor(() => expect(stored).toEqual({ plate: "KA 02", limit: "70" }));

  await plate.fill("KA 03");
  // For one read nothing is found. The save has to fail then, although the form has `unset` to
  // start from.
  read.mockResolvedValueOnce(undefined);
  await press("save");
  await expect.element(page.getByText("Not saved")).toBeVisible();
  expect(stored.plate).toBe("KA 02");
});

type Rights = Readonly<Record<string, boolean>>;

test("a preset takes what a colleague has granted meanwhile only with a yes", async () => {
  show(<OverlayHost />);
  const before: Rights = { view: true, export: false };
  const write = vi.fn(async (rights: Rights) => rights);
  const save = (again: (now: Rights) => Rights) =>
    saveOver({ before, edited: again(before), again, read: async () => ({ ...before, edit: true }), write });
  // Ignores what it is given, so applied to the newer rights it would also take away `edit`.
  const onlyView = () => ({ view: true });

  // Caught at once, because the rejection comes during the click, before anything awaits it.
  const refused = save(onlyView).catch((error: unknown) => error);
  await page.getByRole("button", { name: "Cancel" }).click();
  expect(await refused).toBeInstanceOf(SaveCalledOff);
  expect(write).not.toHaveBeenCalled();

  const preset = save(onlyView);
  await page.getByRole("button", { name: "Save" }).click();
  expect(await preset).toEqual({ view: true });
  // This edit builds on the rights it is given, so `edit` survives and no question has to be
  // answered.
  expect(await save((now) => ({ ...now, export: true }))).toEqual({ view: true, export: true, edit: true });
});
