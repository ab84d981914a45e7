/*
 * Runs a small form in the browser against a record held in memory, to pin down what becomes of
 * typed input when answers get lost, when others change the same record, and when people leave and
 * come back. `Page` connects `useForm` to `saveOver` or `saveNew`, `Visits` unmounts and remounts
 * it, and `open` shows both. A test plays the server through `stored`, the `read` mock and the
 * `write` it passes in, then judges by the field values, the status output and the notices.
 * `stored`, `read` and the overlay store are shared by the tests, so hooks reset them around each
 * one.
 */
import { OrvantaError } from "@kestrin/client";
import { useQueryClient } from "@tanstack/react-query";
import { useState, type ReactNode } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { KsTextField } from "@/config/themes";
import { overlayStore } from "@/config/themes/overlay/overlayStore";
import { showWith } from "@/core/context/testing";
import { clientOf } from "@/utils/services/account/testing";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { saveNew } from "./saveNew";
import { saveOver } from "./saveOver";
import { useForm } from "./useForm";

interface Van {
  readonly id?: string;
  readonly plate: string;
  readonly limit: string;
  readonly password?: string;
}

const blank: Van = { plate: "", limit: "" };
/**
 * Plays the server's record. Assigning it in the middle of a test is a change by somebody else.
 */
let stored: Van;
/**
 * It looks at `stored` when called, so a new assignment shows in the next read, not in one that
 * has already answered.
 */
const read = vi.fn(async (): Promise<Van | undefined> => stored);
/**
 * A failure that leaves open whether the save arrived, unlike a refusal with status 400.
 */
const lost = new OrvantaError("Unable to connect", { errorCode: "general" });

// `mockClear` forgets the calls but not replies queued with `Once`, so a test has to use up those
// it queues.
beforeEach(() => {
  stored = { plate: "KA 01", limit: "80" };
  read.mockClear();
});
// Notices live outside the page. One left open would let the next test find "Saved" or "Not saved"
// too early.
afterEach(() => overlayStore.setState({ layers: [], notices: [] }));

interface Props {
  about: string;
  write: (van: Van) => Promise<void>;
  /** For a new one: those that are there, or how to list them. */
  among?: readonly Van[] | (() => Promise<readonly Van[]>) | undefined;
  fleeting?: boolean;
}

/**
 * `among` decides the kind of form: an array, even an empty one, or a function makes it add a new
 * van, while undefined makes it edit `stored`.
 */
const Page = ({ about, write, among, fleeting = false }: Props) => {
  const list = typeof among === "function" ? among : async () => among ?? [];
  const queries = useQueryClient();
  const form = useForm<Van>({
    about: [about],
    fleeting,
    blank,
    goesOn: true,
    ...(among ? { save: saveNew(write, { list }) } : saveOver({ read, write })),
    done: "Saved",
    failed: "Not saved",
  });
  // The change holds one key, so the form can tell a field that was typed in from those that
  // merely loaded.
  const field = (name: "plate" | "limit" | "password") => (
    <KsTextField
      label={name}
      value={form.draft?.[name] ?? ""}
      onChange={(text) => form.change({ [name]: text })}
    />
  );
  // An `output` has the role `status`, by which the tests find it. Its text is the problem, then
  // "resumed", joined by a comma, and it is empty where there is neither.
  return (
    <>
      {field("plate")}
      {field("limit")}
      {field("password")}
      <button onClick={() => void queries.invalidateQueries()}>reload all</button>
      <button onClick={() => void form.save()}>save</button>
      <button onClick={form.drop}>discard</button>
      <output data-unsaved={form.unsaved}>
        {[form.problem, form.isResumed && "resumed"].filter(Boolean).join()}
      </output>
    </>
  );
};

/**
 * Replaces the whole record, so a field that is missing from what the form sends is gone from
 * `stored` as well.
 */
const store = async (van: Van): Promise<void> => void (stored = van);

/**
 * Odd visits show the children: 1 is open, 2 has left, 3 is back. Leaving unmounts them, so what
 * is there again on return must have been kept outside the component.
 */
const Visits = ({ children }: { children: ReactNode }) => {
  const [visit, setVisit] = useState(1);
  return (
    <>
      {visit % 2 === 1 && children}
      <button onClick={() => setVisit(visit + 1)}>leave or come</button>
    </>
  );
};

/**
 * The form is fleeting for the name "choice" alone. A test that needs its own client hands it over
 * in `services`.
 */
const open = (write = store, about = "van", among?: Props["among"], services = {}) =>
  showWith(
    services,
    <Visits>
      <Page about={about} write={write} among={among} fleeting={about === "choice"} />
    </Visits>,
  );

/**
 * Locators look their element up anew at each use, so these two still work after the page was
 * unmounted and shown again.
 */
const [plate, limit] = [page.getByLabelText("plate"), page.getByLabelText("limit")];
/**
 * `exact` also minds the case, which tells the form's "save" from the "Save" that confirms the
 * question.
 */
const press = (name: string) => page.getByRole("button", { name, exact: true }).click();

test("a form reads once, saves over what is stored by then, and asks where both changed the same", async () => {
  open();
  await expect.element(plate).toHaveValue("KA 01");
  await plate.fill("KA 02");
  // Here the two changes don't meet: the plate was typed and the limit changed in the store, so KA
  // 02 and 60 are merged without a question.
  stored = { plate: "KA 01", limit: "60" };
  // Forgets the first read, so that the check below is about the reload alone.
  read.mockClear();
  await press("reload all");
  expect(read).not.toHaveBeenCalled();
  await press("save");
  await expect.element(limit).toHaveValue("60");
  expect(stored).toEqual({ plate: "KA 02", limit: "60" });

  await limit.fill("70");
  // Both sides have now moved away from 60, to 70 here and to 50 in the store, which makes
  // `saveOver` ask. Cancelling writes nothing and keeps the typed 70.
  stored = { ...stored, limit: "50" };
  await press("save");
  await press("Cancel");
  await expect.element(limit).toHaveValue("70");
  expect(stored.limit).toBe("50");
  await press("save");
  await press("Save");
  await vi.waitFor(() => expect(stored).toEqual({ plate: "KA 02", limit: "70" }));

  await plate.fill("KA 03");
  // The form has a `blank` and was opened with something else, so `saveOver` takes an empty read
  // for a faulty answer and throws before it writes.
  read.mockResolvedValueOnce(undefined);
  await press("save");
  await expect.element(page.getByText("Not saved")).toBeVisible();
  expect(stored.plate).toBe("KA 02");
  await plate.fill("KA 04");
  await expect.element(page.getByText("Not saved")).not.toBeInTheDocument();
});

test.each([
  ["at once", []],
  ["after another one that didn't arrive", [lost]],
  ["after one that was refused", [new KestrinBackendException(400, "{}")]],
])(
  "a save that arrived without an answer counts, and is corrected %s; nobody else is blamed, nor their change taken back",
  async (_, failures) => {
    const fates = [lost, ...failures];
    open(async (van) => {
      const failure = fates.shift();
      // The first attempt is stored although it fails, as there is no id yet. Later failures find
      // the id "7" and store nothing.
      if (!failure || stored.id === undefined) stored = { ...van, id: "7" };
      if (failure) throw failure;
    });
    await expect.element(plate).toHaveValue("KA 01");
    // Somebody else's change, made before the first save. The 60 has to outlast the corrections
    // too.
    stored = { ...stored, limit: "60" };
    await plate.fill("KA 020");
    await press("save");
    // The answer was lost, yet the form reports success, since the record can be read and holds
    // what was sent.
    await expect.element(page.getByText("Saved")).toBeVisible();
    await expect.element(page.getByRole("status")).toHaveAttribute("data-unsaved", "false");
    for (const [place] of failures.entries()) {
      await plate.fill(`KA 02${place + 1}`);
      await press("save");
      await expect.element(page.getByRole("status")).toHaveTextContent(/./);
    }
    await plate.fill("KA 03");
    await press("save");
    // No question is answered here, so if one came up, the save would wait for it and this check
    // would time out.
    await vi.waitFor(() => expect(stored).toEqual({ id: "7", plate: "KA 03", limit: "60" }));
  },
);

test.each([true, false])(
  "what is set back after a lost answer is saved once more, whether or not it had arrived (%s)",
  async (arrives) => {
    const failures = [lost];
    open(async (van) => {
      const failure = failures.pop();
      if (!failure || arrives) stored = van;
      if (!failure) return;
      // The next read fails as well, so nothing tells the form whether its save arrived.
      read.mockRejectedValueOnce(lost);
      throw failure;
    });
    await expect.element(plate).toHaveValue("KA 01");
    await plate.fill("KA 02");
    await press("save");
    await expect.element(page.getByRole("status")).toHaveTextContent(/./);
    await plate.fill("KA 01");
    // KA 01 is what the form was opened with, but the server may hold KA 02 by now, so setting it
    // back counts as a change that needs saving.
    await expect.element(page.getByRole("status")).toHaveAttribute("data-unsaved", "true");
    stored = { ...stored, limit: "60" };
    await press("save");
    await expect.element(page.getByRole("status")).toHaveAttribute("data-unsaved", "false");
    expect(stored).toEqual({ plate: "KA 01", limit: "60" });
  },
);

test.each([
  ["set back", "KA 01", "KA 01"],
  ["changed again", "KA 03", "KA 04"],
])("what is %s after two lost answers is saved, and nobody is blamed", async (_, second, last) => {
  // The first save arrives and the second doesn't, both without an answer. The third finds the
  // list empty, is stored and returns normally.
  const fates = [true, false];
  open(async (van) => {
    const arrives = fates.shift();
    if (arrives !== false) stored = van;
    if (arrives === undefined) return;
    read.mockRejectedValueOnce(lost);
    throw lost;
  });
  await expect.element(plate).toHaveValue("KA 01");
  for (const typed of ["KA 02", second]) {
    await plate.fill(typed);
    await press("save");
    await expect.element(page.getByRole("status")).toHaveTextContent(/./);
  }
  await plate.fill(last);
  await expect.element(page.getByRole("status")).toHaveAttribute("data-unsaved", "true");
  // For "changed again" the store holds KA 02, which is neither the KA 01 from the start nor the
  // KA 03 sent last. It still has to pass for one's own, as a question would hold up the save.
  await press("save");
  await vi.waitFor(() => expect(stored.plate).toBe(last));
});

test("what couldn't even be read before the save is set back without a trace", async () => {
  open();
  await expect.element(plate).toHaveValue("KA 01");
  // `saveOver` reads before it writes, so the failed read means that nothing was sent. Hence KA 01
  // leaves nothing unsaved, unlike after a write whose answer was lost.
  read.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost);
  await plate.fill("KA 02");
  await press("save");
  await expect.element(page.getByRole("status")).toHaveTextContent(/./);
  await plate.fill("KA 01");
  await expect.element(page.getByRole("status")).toHaveAttribute("data-unsaved", "false");
});

test("a save that never arrived isn't taken for one, though only a blank was added", async () => {
  open(() => Promise.reject(lost));
  await expect.element(plate).toHaveValue("KA 01");
  // The blank is inside the text. If "KA 0 1" passed for the stored "KA 01", the form would report
  // a save that never happened and lose what was typed.
  await plate.fill("KA 0 1");
  await press("save");
  await expect.element(page.getByRole("status")).toHaveTextContent(/./);
  await expect.element(plate).toHaveValue("KA 0 1");
});

test("what was typed is there again, over what is stored by then; a password isn't", async () => {
  open();
  await expect.element(plate).toHaveValue("KA 01");
  await plate.fill("KA 02");
  await page.getByLabelText("password").fill("hunter2");
  await press("leave or come");
  // Only the plate and the password were typed, so the limit follows the store. `useDraft` keeps
  // input for the next visit without its secret fields, which is why the password comes back
  // empty.
  stored = { plate: "KA 01", limit: "60" };
  await press("leave or come");
  await expect.element(plate).toHaveValue("KA 02");
  await expect.element(limit).toHaveValue("60");
  await expect.element(page.getByLabelText("password")).toHaveValue("");
  await expect.element(page.getByRole("status")).toHaveTextContent("resumed");
});

test("what a colleague has made of the same field since an earlier visit isn't lost without a question", async () => {
  open();
  await limit.fill("70");
  await press("leave or come");
  // The limit was typed over 80 and is now 50. The form must remember the 80 along with the draft:
  // compared with the 50 it has just read, the typed 70 would overwrite it without a question.
  stored = { plate: "KA 09", limit: "50" };
  await press("leave or come");
  await expect.element(plate).toHaveValue("KA 09");
  await expect.element(limit).toHaveValue("70");
  await press("save");
  await press("Cancel");
  expect(stored).toEqual({ plate: "KA 09", limit: "50" });
  await press("save");
  await press("Save");
  await vi.waitFor(() => expect(stored).toEqual({ plate: "KA 09", limit: "70" }));
});

test("a save that arrived after the phone had ended the app leaves nothing behind", async () => {
  open();
  await expect.element(plate).toHaveValue("KA 01");
  await limit.fill("70");
  await press("leave or come");
  // Plays a save that arrived although the form never heard of it: the store now equals the draft,
  // so nothing is left to resume.
  stored = { ...stored, limit: "70" };
  await press("leave or come");
  await expect.element(limit).toHaveValue("70");
  await expect.element(page.getByRole("status")).toHaveTextContent("");
  await press("leave or come");
  // Shows that the draft is really gone. If it were merely hidden, 70 would be laid over the 50
  // again.
  stored = { ...stored, limit: "50" };
  await press("leave or come");
  await expect.element(limit).toHaveValue("50");
});

test("a save that fails after people have left is told wherever they are", async () => {
  const { promise, reject } = Promise.withResolvers<void>();
  open(() => promise);
  await plate.fill("KA 02");
  await press("save");
  await press("leave or come");
  // By now the page is unmounted, so the message has to come from the overlay and not from the
  // form's own output.
  reject(new Error("refused"));
  await expect.element(page.getByText("Not saved")).toBeVisible();
  await press("leave or come");
  // The input outlives the failed save, so people can try again from where they were.
  await expect.element(plate).toHaveValue("KA 02");
});

test("who comes back before a save that gets no answer reads that it isn't saved", async () => {
  const { promise, reject } = Promise.withResolvers<void>();
  open(() => promise);
  await expect.element(plate).toHaveValue("KA 01");
  await plate.fill("KA 02");
  await press("save");
  await press("leave or come");
  await press("leave or come");
  await expect.element(plate).toHaveValue("KA 02");
  reject(lost);
  // The pattern needs the problem before "resumed", the order in which `Page` joins them. The
  // input counts as resumed because the page was left while it was being saved.
  await expect.element(page.getByRole("status")).toHaveTextContent(/No connection.*resumed/);
});

test("who comes back on a slow line finds what they saved, not what was there before", async () => {
  const [saved, seen] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  open((van) => saved.promise.then(() => store(van)));
  await expect.element(plate).toHaveValue("KA 01");
  await plate.fill("KA 02");
  await press("save");
  await press("leave or come");
  // `store` assigns a new object, so this one keeps the old plate and can be served late as an
  // outdated answer.
  const before = stored;
  read.mockImplementationOnce(() => seen.promise.then(() => before));
  await press("leave or come");
  // The order matters: the read of the second visit starts first, then the save ends, and then
  // that read brings KA 01. It must not replace the KA 02 saved meanwhile.
  saved.resolve();
  await expect.element(page.getByText("Saved")).toBeVisible();
  seen.resolve();
  await expect.element(plate).toHaveValue("KA 02");
  await press("reload all");
  await expect.element(plate).toHaveValue("KA 02");
});

test("who comes back before the answer to a save finds what they saved, and still does after it", async () => {
  const { promise: answer, resolve } = Promise.withResolvers<void>();
  // Stores at once but holds the answer back, so the second visit already reads KA 02 while the
  // save still runs.
  open((van) => store(van).then(() => answer));
  await expect.element(plate).toHaveValue("KA 01");
  await plate.fill("KA 02");
  await press("save");
  await press("leave or come");
  await press("leave or come");
  await expect.element(plate).toHaveValue("KA 02");
  resolve();
  await expect.element(page.getByText("Saved")).toBeVisible();
  await expect.element(plate).toHaveValue("KA 02");
  await expect.element(page.getByRole("status")).toHaveAttribute("data-unsaved", "false");
});

test.each([
  ["before they leave", ["discard"]],
  ["when they come back", ["leave or come", "leave or come", "discard"]],
])("what is saved after people have given it up %s isn't taken back by the form", async (_, steps) => {
  const arrived = Promise.withResolvers<void>();
  // Discarding the input doesn't stop a save that is under way: `arrived` lets it through
  // afterwards.
  open((van) => arrived.promise.then(() => store(van)));
  await plate.fill("KA 02");
  await press("save");
  for (const step of steps) await press(step);
  // In both rows the page is open at this point, so this press leaves it, and the one after
  // "Saved" comes back.
  await press("leave or come");
  arrived.resolve();
  await expect.element(page.getByText("Saved")).toBeVisible();
  await press("leave or come");
  await expect.element(plate).toHaveValue("KA 02");
  // KA 02 is shown as what is stored, not as input to resume, and the old KA 01 isn't offered as a
  // change.
  await expect.element(page.getByRole("status")).toHaveTextContent("");
});

test("who leaves during a save finds the password that is stored, and saves it again with the rest", async () => {
  stored = { ...stored, password: "hunter2" };
  const arrived = Promise.withResolvers<void>();
  open((van) => arrived.promise.then(() => store(van)));
  await expect.element(plate).toHaveValue("KA 01");
  await plate.fill("KA 02");
  await press("save");
  await press("leave or come");
  arrived.resolve();
  await expect.element(page.getByText("Saved")).toBeVisible();
  await press("leave or come");
  await expect.element(page.getByLabelText("password")).toHaveValue("hunter2");
  // A second change after the return forces a full save. As `store` replaces the record, the
  // password would vanish if the form sent its draft without the secret.
  await limit.fill("70");
  await press("save");
  await vi.waitFor(() => expect(stored).toEqual({ plate: "KA 02", limit: "70", password: "hunter2" }));
});

test("who comes back while something new is on its way doesn't send it twice", async () => {
  const arrived = Promise.withResolvers<void>();
  const write = vi.fn(() => arrived.promise);
  open(write, "slow van", []);
  await plate.fill("KA 02");
  await press("save");
  await press("leave or come");
  await press("leave or come");
  await expect.element(plate).toHaveValue("KA 02");
  // The first save is still waiting for `arrived`, so this press must not start another.
  await press("save");
  arrived.resolve();
  // The form empties once the new one is added, so an empty plate means that saving is over and
  // the calls can be counted.
  await expect.element(plate).toHaveValue("");
  expect(write).toHaveBeenCalledOnce();
});

test("what is typed as a session ends, before its page is gone, waits for its owner", async () => {
  const dana = { userId: "dana", customerId: "plant" };
  const leaving = new AbortController();
  // The page keeps this object, so signing out and in again is played by changing it in place.
  const client = { ...clientOf(dana), stay: leaving.signal };
  open(undefined, "van", undefined, { client });
  await plate.fill("KA 02");
  Object.assign(client, clientOf());
  leaving.abort();
  // Typed after the stay has ended. `useDraft` moves on to other drafts only while somebody is
  // signed in, so this joins the plate in the draft of the owner.
  await limit.fill("70");
  await expect.element(plate).toHaveValue("KA 02");
  await press("leave or come");
  // The owner is signed in again before the page comes back, so the new visit may look for the
  // kept draft.
  Object.assign(client, clientOf(dana));
  await press("leave or come");
  await expect.element(plate).toHaveValue("KA 02");
  await expect.element(limit).toHaveValue("70");
});

test("nothing of a fleeting form waits", async () => {
  // This name makes `open` set `fleeting`, so the second visit starts from the stored KA 01.
  open(undefined, "choice");
  await expect.element(plate).toHaveValue("KA 01");
  await plate.fill("KA 02");
  await press("leave or come");
  await press("leave or come");
  await expect.element(plate).toHaveValue("KA 01");
});

test("a new one whose answer was lost is there once, also when the form was left meanwhile", async () => {
  const vans: Van[] = [{ id: "1", plate: "KA 01", limit: "80" }];
  const write = vi.fn(async (van: Van) => {
    // The van is added before the error is thrown, so it is in the list although the answer is
    // lost. The server gives the id: with one van there, the next gets "2".
    vans.push({ ...van, id: String(vans.length + 1) });
    if (write.mock.calls.length === 1) throw lost;
  });
  open(write, "new van", vans);
  await plate.fill("KA 02");
  await press("save");
  await expect.element(page.getByRole("status")).toHaveTextContent(/./);
  await press("leave or come");
  await press("leave or come");
  await expect.element(plate).toHaveValue("KA 02");
  // This has to find KA 02 in the list and settle for that. Adding it again would put the plate
  // there twice.
  await press("save");
  await expect.element(plate).toHaveValue("");
  await plate.fill("KA 03");
  await press("save");
  await expect.element(plate).toHaveValue("");
  expect(vans.map((van) => van.plate)).toEqual(["KA 01", "KA 02", "KA 03"]);
});

test("what is added doesn't wait for its list: that is read before, anew for each, and once more only where it failed", async () => {
  const list = vi.fn<() => Promise<readonly Van[]>>(async () => []);
  const write = vi.fn(async () => undefined);
  open(write, "listed van", list);
  await plate.fill("KA 02");
  // This reply never settles. If the save asked for the list again and waited for it, `write`
  // would not be called and the check below would time out.
  list.mockReturnValueOnce(new Promise(() => undefined));
  await limit.fill("70");
  await press("save");
  await vi.waitFor(() => expect(write).toHaveBeenCalledOnce());
  expect(list).toHaveBeenCalledOnce();

  // `mockReset` drops the count and the unsettled reply. The first read for KA 03 then fails and a
  // second one succeeds, which makes two, while `write` goes on counting from the first van.
  list.mockReset().mockResolvedValue([]).mockRejectedValueOnce(lost);
  await plate.fill("KA 03");
  await press("save");
  await vi.waitFor(() => expect(write).toHaveBeenCalledTimes(2));
  expect(list).toHaveBeenCalledTimes(2);
});

test("who corrects what has arrived, and can't be changed from there, is told so last", async () => {
  const vans: Van[] = [];
  // Each call that gets through adds a van, so a single one at the end proves that the correction
  // wasn't sent as another.
  const write = async (van: Van) => {
    vans.push(van);
    throw lost;
  };
  open(write, "corrected van", vans);
  await plate.fill("KA 02");
  await press("save");
  await expect.element(page.getByRole("status")).toHaveTextContent(/./);
  await plate.fill("KA 03");
  await press("save");
  // Closed notices may still be in the store, so they are left out. The match also fixes the
  // length: just one notice may be open, and it is the one about the earlier save.
  const told = () => overlayStore.getState().notices.filter((notice) => notice.open);
  await vi.waitFor(() =>
    expect(told()).toMatchObject([{ message: expect.stringMatching(/^It was saved before/) }]),
  );
  expect(vans).toMatchObject([{ plate: "KA 02" }]);
});

test("who comes back and writes another one, and again to send it, adds that", async () => {
  const vans: Van[] = [];
  const write = vi.fn(async (van: Van) => {
    vans.push({ ...van, id: String(vans.length) });
    if (write.mock.calls.length === 1) throw lost;
  });
  open(write, "next van", vans);
  await plate.fill("KA 02");
  await press("save");
  await expect.element(page.getByRole("status")).toHaveTextContent(/./);
  // Leaving makes the difference to the correction above: KA 03 typed on a later visit is another
  // van and not a new version of KA 02. The second round types the same again, which must not
  // change that.
  for (const next of ["KA 03", "KA 03"]) {
    await press("leave or come");
    await press("leave or come");
    await plate.fill(next);
  }
  await press("save");
  await expect.element(plate).toHaveValue("");
  expect(vans.map((van) => van.plate)).toEqual(["KA 02", "KA 03"]);
});

test("what is typed stays when an earlier view of the same form goes, as a sheet does that has just closed", async () => {
  // Both pages use the name "van" and so share one draft. When the first goes, the number of open
  // views drops from 2 to 1, and `useDraft` clears a draft only at 0.
  const Two = () => {
    const [isGoing, setGoing] = useState(true);
    return (
      <>
        {isGoing && <Page about="van" write={store} />}
        <Page about="van" write={store} />
        <button onClick={() => setGoing(false)}>gone</button>
      </>
    );
  };
  showWith({}, <Two />);
  // Two fields have this label while both pages are open, so one must be picked. After "gone" the
  // plain locator is unique again.
  await expect.element(plate.last()).toHaveValue("KA 01");
  await plate.last().fill("KA 02");
  await press("gone");
  await expect.element(plate).toHaveValue("KA 02");
});

test("a list that holds a secret comes back with it, and with what was added", async () => {
  // The token is a secret within a list entry, so it can't be left out as a field of the form
  // itself, as the password above is.
  const hook: object = { url: "/alarm", token: "hunter2" };
  const Steps = () => {
    const { draft, change } = useForm<{ steps: object[] }>({
      about: ["steps"],
      ...saveOver({ read: async () => ({ steps: [hook] }), write: async () => undefined }),
    });
    // The change is given as a function here, since the new list builds on the current one.
    const add = () => change(({ steps }) => ({ steps: [...steps, { seconds: 5 }] }));
    return (
      <>
        <button onClick={add}>add</button>
        <output>{JSON.stringify(draft?.steps)}</output>
      </>
    );
  };
  showWith(
    {},
    <Visits>
      <Steps />
    </Visits>,
  );
  const steps = page.getByRole("status");
  await expect.element(steps).toHaveTextContent(JSON.stringify([hook]));
  for (const step of ["add", "leave or come", "leave or come"]) await press(step);
  // The token has to come from what `read` returns, and the added step from the kept draft, so the
  // two lists must be merged entry by entry.
  await expect.element(steps).toHaveTextContent(JSON.stringify([hook, { seconds: 5 }]));
});
