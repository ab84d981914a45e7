import { pause } from "@kestrin/client";
import { hashKey, useQueryClient, type QueryKey } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useId, useRef, useState, useSyncExternalStore } from "react";
import { showSnack } from "@/config/themes";
import { useServices, type Services } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { mergeEdits, type Rules } from "@/utils/mergeEdits";
import { sameJson, sameTyped } from "@/utils/sameJson";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { isRefused } from "@/utils/services/failure/failureOf";
import { sayWhy, type Why } from "@/utils/services/failure/whyNotDone";
import { SaveCalledOff } from "./SaveCalledOff";
import { removeLate, saveNew, sentBy, type Adding, type Tried } from "./saveNew";
import { hasArrived, isStoredAs, mergeForm, saveOver } from "./saveOver";
import { useDraft } from "./useDraft";

interface Options<T, Answer> extends Rules {
  /**
   * The thing and its place. Its draft waits under this name until it is saved or dropped; where that begins with
   * "secret", only until the form is closed.
   */
  readonly about: QueryKey;
  /** What is stored now; null for a thing that isn't there. Left out for something new. */
  readonly read?: ((services: Services) => Promise<T | null | undefined>) | undefined;
  /** What the form starts from then. */
  readonly blank?: T;
  /** What a list has told of it already: the form needn't wait to be read. For one that closes once it is saved. */
  readonly known?: T | undefined;
  /** `now` is what was stored a moment ago. */
  readonly write: (draft: T, services: Services, now: T) => Promise<Answer>;
  /** Something new is added once, however often people have to press. So is what is saved as new. */
  readonly adds?: Adding<T, Answer> | undefined;
  /** Where what is stored can't be read before a save: another way to save all the same, if there is one. */
  readonly whenAway?: {
    readonly isSo: (error: unknown) => boolean;
    readonly save: (draft: T, before: T) => Promise<Answer>;
  };
  /** See `saveOver`. */
  readonly again?: ((draft: T, now: T, before: T) => T) | undefined;
  readonly saveAsNew?: ((draft: T) => Promise<Answer>) | undefined;
  /** See `saveOver`. */
  readonly hasBegun?: ((now: T, sent: T) => boolean) | undefined;
  /** Said at the press of the button, in place of saving. */
  readonly check?: (draft: T) => string | undefined;
  /** Said after the reply. */
  readonly done?: string | ((answer: Answer | true, draft: T) => string | undefined) | undefined;
  readonly failed?: Why | undefined;
  /** What is loaded anew afterwards, also after a failure: without an answer nobody knows what happened. */
  readonly reloads?: readonly QueryKey[] | undefined;
}

/** Such a form has its draft from the beginning. */
type AtOnce<T> = { readonly known: T } | { readonly blank: T; readonly read?: undefined };

interface Edits<T> {
  /** The visit of the page in which they were made. */
  readonly by: string;
  readonly before: T;
  readonly draft: T;
  readonly tried?: Tried<T> | undefined;
}

/** In milliseconds after its correction. Servers, and the ways to them, give up by then. */
const mostLate = 30_000;

/** What was typed on while the first part of it was on its way. */
const restOf = <T extends object>(sent: T, typed: T, blank: T): T => {
  if (sameJson(sent, typed)) return blank;
  const rest = (value: unknown, began: unknown) =>
    typeof value === "string" && value.startsWith(String(began)) ? value.slice(String(began).length) : value;
  const all = Object.entries(typed).map(([name, value]) => [name, rest(value, sent[name as keyof T])]);
  return Object.fromEntries(all) as T;
};

/** What the frame of a form has to know of it, whatever its fields are. */
export interface Filled<Answer = unknown> {
  /** There is none until what is stored was read. */
  readonly draft: unknown;
  readonly unsaved: boolean;
  /** The draft comes from an earlier visit. */
  readonly isResumed: boolean;
  readonly saving: boolean;
  readonly problem: string | undefined;
  /** Gives the answer of `write`, true where it has none; undefined where nothing was saved. Never fails. */
  readonly save: () => Promise<Answer | true | undefined>;
  /** Back to what is stored. */
  readonly drop: () => void;
}

export interface Form<T, Answer = unknown> extends Filled<Answer> {
  /** Its data is the draft. */
  readonly load: Load<T>;
  readonly draft: T | undefined;
  /** What was read, or last saved. */
  readonly before: T | undefined;
  readonly change: (change: Partial<T> | ((draft: T) => T)) => void;
  /** For a field that shows and changes one member, once there is a draft. */
  readonly field: <Name extends keyof T>(
    name: Name,
  ) => { readonly value: T[Name]; readonly onChange: (value: T[Name]) => void };
}

/**
 * The one form. It reads once, and keeps its draft by itself, also when the phone ends the app. A save carries only what
 * the person has changed, laid over what is stored by then, and the form knows afterwards what the server holds.
 */
export function useForm<T extends object, Answer = unknown>(
  options: Options<T, Answer> & AtOnce<T>,
): Form<T, Answer> & { readonly draft: T };
export function useForm<T extends object, Answer = unknown>(options: Options<T, Answer>): Form<T, Answer>;
export function useForm<T extends object, Answer>(options: Options<T, Answer>): Form<T, Answer> {
  const {
    about,
    read: readBy,
    blank,
    known,
    write: writeBy,
    adds,
    whenAway,
    again,
    saveAsNew,
    hasBegun,
    check,
    done,
    reloads = [],
    ...rules
  } = options;
  const of = hashKey(about);
  const queries = useQueryClient();
  const services = useServices();
  const { client } = services;
  const read = readBy && (() => readBy(services));
  const write = (draft: T, now: T) => writeBy(draft, services, now);
  const [kept, keep, typed] = useDraft<Edits<T>>(`form ${of}`);
  const stored = useLoad<T>({
    key: ["form", ...about],
    once: true,
    enabled: read !== undefined && known === undefined,
    async load() {
      // Somebody may have deleted it since the phone ended the app over its form: that can be saved as new.
      const found = (await read!()) ?? blank ?? (saveAsNew && typed()?.before);
      if (!found) throw new KestrinBackendException(404, "");
      return found;
    },
  });
  // One page can go from one thing to another and back, and an id comes again after the next start.
  const [visit, setVisit] = useState({ of, number: 0 });
  const [problem, setProblem] = useState<string>();
  if (visit.of !== of) {
    setVisit({ of, number: visit.number + 1 });
    setProblem(undefined);
  }
  const by = `${useId()} ${visit.number} ${performance.timeOrigin}`;
  const shownBy = useRef<string>(undefined);
  useEffect(() => {
    shownBy.current = by;
    return () => (shownBy.current = undefined);
  }, [by]);
  // Whoever leaves and comes back while it is on its way doesn't send it twice.
  const mutationKey = ["save", ...about];
  const sending = { mutationKey, exact: true };
  const [follow] = useState(() => (hear: () => void) => queries.getMutationCache().subscribe(hear));
  const saving = useSyncExternalStore(follow, () => queries.isMutating(sending) > 0);
  const isGivenUp = useRef(false);

  /** Edits of an earlier visit are laid over what is stored now. */
  const current = (edits: Edits<T> | undefined): Edits<T> | undefined => {
    const before = stored.data ?? known ?? (read ? undefined : blank);
    if (before === undefined) return undefined;
    if (edits?.by === by) return edits;
    if (!edits) return { by, before, draft: before };
    const earlier = sentBy(edits.tried);
    const laid = { ...rules, before: edits.before, edited: edits.draft, sent: earlier, hasBegun };
    const { value: draft, clashes } = mergeForm(laid, before);
    // What was corrected before people left is still the same thing. What they have written since they came back isn't.
    const tried =
      edits.tried && !edits.tried.isOld
        ? { ...edits.tried, sent: edits.draft, earlier, isOld: true }
        : edits.tried;
    // Where somebody else has changed the same since, the save asks.
    return { by, before: clashes ? edits.before : before, draft, tried };
  };
  const edit = (change: (now: Edits<T>) => Edits<T>) =>
    keep((typed) => {
      const now = current(typed);
      const next = now && change(now);
      return next && (next.tried || !sameJson(next.draft, next.before)) ? next : undefined;
    });
  const shown = current(kept);
  // Where an answer was lost, what people went back to may not be what is stored.
  const isUnsure = read !== undefined && shown?.tried !== undefined && !shown.tried.isOld;
  const unsaved = isUnsure || (shown !== undefined && !sameTyped(shown.before, shown.draft));
  // An earlier visit's save has arrived, though nobody heard of it. Kept on, it would lie over what others make of it.
  const hasCome =
    read !== undefined && shown !== undefined && kept !== undefined && kept.by !== by && !unsaved;
  const forget = useEffectEvent(() => keep(() => undefined));
  useEffect(() => {
    if (hasCome) forget();
  }, [hasCome]);

  const send = async ({ before, draft, tried }: Edits<T>): Promise<Answer | true> => {
    // It is kept, too: the phone may end the app before the answer comes.
    const onTry = (tried: Tried<T>) => edit((now) => ({ ...now, tried }));
    const onFirstStands = () => showSnack(S.svFirstStands);
    const add = (create: (draft: T) => Promise<Answer>) =>
      saveNew({ ...adds!, draft, tried, onTry, create, onFirstStands });
    if (adds && !read) {
      const answer = await add((complete) => write(complete, before));
      const isLast = stands(draft);
      if (tried && !tried.isOld) void removeLate(adds, tried, draft, isLast).catch(console.error);
      return answer;
    }
    if (!read) return write(draft, before);
    let saved = draft;
    let isAway = false;
    const found = await read().catch((error: unknown) => {
      isAway = whenAway?.isSo(error) ?? false;
      if (!isAway) throw error;
      return undefined;
    });
    const merging = {
      ...rules,
      before,
      edited: draft,
      sent: sentBy(tried),
      again: again && !sameJson(before, draft) ? (now: T, start: T) => again(draft, now, start) : undefined,
      read: async () => found,
      unset: blank,
      saveAsNew: saveAsNew && (adds ? () => add(saveAsNew) : saveAsNew),
      hasBegun,
      write(merged: T, now: T) {
        saved = merged;
        // Only their own changes: what others have made of the rest isn't taken back by the next try.
        onTry({ sent: draft, earlier: sentBy(tried) });
        return write(merged, now);
      },
    };
    const answer = await (isAway ? whenAway!.save(draft, before) : saveOver<T, Answer | true>(merging));
    // The server may have changed or added something of its own, such as the id of a new entry.
    const now = (await read().catch(() => undefined)) ?? saved;
    stored.showAtOnce(() => now).confirm();
    void outlast(tried, now).catch(console.error);
    // Who has come back since may have given it up, or seen that it arrived.
    if (isGivenUp.current || !typed()) keep(() => undefined);
    // What was typed meanwhile stays, and is unsaved.
    else edit((edits) => ({ by, before: now, draft: mergeEdits(draft, edits.draft, now, rules).value }));
    return answer;
  };

  /** Whether that was the last save here by the time when no earlier try can arrive any more. */
  const stands = async (saved: T) => {
    const key = ["saved", ...about];
    const own = queries.setQueryData(key, saved);
    await pause(mostLate);
    return queries.getQueryData(key) === own;
  };

  /** A try that was given up may arrive after its correction. */
  const outlast = async (tried: Tried<T> | undefined, saved: T) => {
    const now = (await stands(saved)) && tried && (await read!());
    if (!now) return;
    const isLate = (sent: T) => !isStoredAs(sent, saved) && hasArrived(saved, sent, now);
    if (sentBy(tried).some(isLate)) await write(saved, now);
  };

  const save = async () => {
    // Something may have been changed by the same tap.
    const edits = current(typed());
    // Two taps can come before the view is drawn again.
    if (!edits || queries.isMutating(sending) > 0) return undefined;
    const missing = check?.(edits.draft);
    setProblem(missing);
    if (missing) return undefined;
    isGivenUp.current = false;
    const { stay } = client;
    // Whoever comes next hears nothing of it.
    const tell = (sentence: string) => !stay.aborted && showSnack(sentence);
    try {
      const task = { mutationKey, mutationFn: () => send(edits), networkMode: "always", gcTime: 0 } as const;
      const answer = (await queries.getMutationCache().build(queries, task).execute(undefined)) ?? true;
      if (!read) edit(({ before, draft }) => ({ by, before, draft: restOf(edits.draft, draft, before) }));
      const said = typeof done === "function" ? done(answer, edits.draft) : done;
      if (said) tell(said);
      return answer;
    } catch (error) {
      // After a clear no there is only what came before it to look for. Who has left keeps nothing.
      if (isRefused(error) && !hasBegun && !stay.aborted) edit((now) => ({ ...now, tried: edits.tried }));
      if (error instanceof SaveCalledOff) return undefined;
      const why = sayWhy(error, options.failed ?? S.wtSaveFailed);
      // Whoever has left meanwhile takes it for saved.
      if (shownBy.current === by) setProblem(why);
      else tell(why);
      return undefined;
    } finally {
      for (const queryKey of reloads) void queries.invalidateQueries({ queryKey });
    }
  };

  const change: Form<T>["change"] = (change) =>
    edit((now) => ({
      ...now,
      draft: typeof change === "function" ? change(now.draft) : { ...now.draft, ...change },
    }));

  return {
    load: { ...stored, data: shown?.draft },
    draft: shown?.draft,
    before: shown?.before,
    change,
    field: (name) => ({
      value: shown!.draft[name],
      onChange: (value) => change((draft) => ({ ...draft, [name]: value })),
    }),
    unsaved,
    isResumed: unsaved && kept?.by !== by,
    saving,
    problem,
    save,
    drop() {
      isGivenUp.current = true;
      if (isUnsure) void stored.reload();
      setProblem(undefined);
      keep(() => undefined);
    },
  };
}
