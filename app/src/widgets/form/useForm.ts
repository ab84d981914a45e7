import { inTime } from "@kestrin/client";
import { hashKey, useQueryClient, type QueryKey } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { showSnack } from "@/config/themes";
import { useServices, type Services } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { sameJson, sameTyped } from "@/utils/sameJson";
import { withSecretsOf } from "@/utils/secretFields";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { isRefused, mayBeDone } from "@/utils/services/failure/failureOf";
import { sayWhy, type Why } from "@/utils/services/failure/whyNotDone";
import { useOpenForm, type Leaving } from "../page/openForms";
import { mergeBy, type Merge } from "@/utils/mergeEdits";
import { isStoredAs } from "./isStoredAs";
import type { Look, Save, Tried } from "./Save";
import { SaveCalledOff } from "./SaveCalledOff";
import { useDraft } from "./useDraft";

export interface Options<T, Answer> {
  /** The thing and its place. Unsaved changes are stored under this key when the app or a session ends. */
  readonly about: QueryKey;
  /** Nothing outlasts the view, nor is asked about: it holds a password, or only asks what to do. */
  readonly fleeting?: boolean;
  /** What is stored now; null for a thing that isn't there. Left out for something new. */
  readonly read?: ((services: Services) => Promise<T | null | undefined>) | undefined;
  /** What the form starts from if nothing is stored. */
  readonly blank?: T;
  /** What a list has loaded of it already, so that the form needn't wait. For a form that closes once it is saved. */
  readonly known?: T | undefined;
  /** From `saveOver` for what is stored already, and from `saveNew` for what is added. */
  readonly save: Save<NoInfer<T>, Answer>;
  /** Where fields depend on each other, or a list has entries of its own. */
  readonly merge?: Merge<NoInfer<T>>;
  /** Gives a problem to show at the press of the button, instead of saving. */
  readonly check?: (draft: T) => string | undefined;
  /** Said after the reply. */
  readonly done?: string | ((answer: Answer | true, draft: T) => string | undefined) | undefined;
  readonly failed?: Why | undefined;
  /** What is loaded again afterwards, also after a failure: without an answer it may have been done. */
  readonly reloads?: readonly QueryKey[] | undefined;
  readonly leaving?: Leaving;
  /** Once it is saved, it is blank for the next one, as the field for a message. */
  readonly goesOn?: boolean;
}

/** Such a form has its draft from the beginning. */
type AtOnce<T> = { readonly known: T } | { readonly blank: T; readonly read?: undefined };

interface Edits<T> {
  readonly before: T;
  readonly draft: T;
  readonly tried?: Tried<T> | undefined;
  /** Their answers were lost, so that one of these or `before` is stored, until a read tells. */
  readonly sent?: readonly T[] | undefined;
  /** Some of it was typed on an earlier visit. */
  readonly isResumed?: boolean;
}

/** What is stored may be written in another way than people have typed it, but it isn't what was there before. */
const hasArrived = (before: unknown, sent: unknown, now: unknown) =>
  !sameJson(before, now) && isStoredAs(sent, now);

/** What the frame of a form has to know of it, whatever its fields are. */
export interface Filled<Answer = unknown> {
  /** Undefined until the stored state was read. */
  readonly draft: unknown;
  readonly unsaved: boolean;
  /** It holds what an earlier visit has left unsaved. */
  readonly isResumed: boolean;
  readonly saving: boolean;
  readonly problem: string | undefined;
  /** Gives the answer, true where it has none; undefined where nothing was saved. Never fails. */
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
 * The state of every form. It reads once, and again after a save. People are asked before they leave the page with
 * unsaved changes. What the phone, an ended session or an idle wall has interrupted is there again, and marked.
 */
export function useForm<T extends object, Answer = unknown>(
  options: Options<T, Answer> & AtOnce<T>,
): Form<T, Answer> & { readonly draft: T };
export function useForm<T extends object, Answer = unknown>(options: Options<T, Answer>): Form<T, Answer>;
export function useForm<T extends object, Answer>(options: Options<T, Answer>): Form<T, Answer> {
  const { about, fleeting = false, blank, known, merge = mergeBy<T>(), check, done, reloads = [] } = options;
  const queries = useQueryClient();
  const services = useServices();
  const read = options.read && (() => options.read!(services));
  const own = useDraft<Edits<T>>(`form ${hashKey(about)}`, !fleeting);
  const stored = useLoad<T>({
    key: ["form", ...about],
    once: true,
    enabled: read !== undefined && known === undefined,
    async load() {
      // Interrupted changes can be saved as new, though somebody has deleted the thing since.
      const found = (await read!()) ?? blank ?? own.now().typed?.before;
      if (!found) throw new KestrinBackendException(404, "");
      return found;
    },
  });

  /** Read while people fill in the form, and at once, since some need no change, such as an override. */
  const listed = useRef<ReturnType<Look>>(undefined);
  const lookAhead = () => void (listed.current ??= options.save.look?.());
  const lookAtOnce = useEffectEvent(lookAhead);
  useEffect(() => lookAtOnce(), []);
  const [saved, setSaved] = useState<{ readonly own: object; readonly value: T }>();
  const begin = known ?? (read ? undefined : blank);
  const start = stored.data ?? (saved?.own === own ? saved.value : begin);
  const current = (): Edits<T> | undefined => start && (own.now().typed ?? { before: start, draft: start });
  const edit = (change: (now: Edits<T>) => Edits<T>) => {
    const now = current();
    const next = now && change(now);
    own.change(next && (next.tried || next.sent || !sameJson(next.draft, next.before)) ? next : undefined);
  };
  /** The person's changes count from what was sent last, if that is stored. */
  const mergeAfter =
    (sent: readonly T[] = []): Merge<T> =>
    (before, draft, now) => {
      const stored = sent.find((one) => hasArrived(before, merge(before, one, now).value, now));
      return merge(stored ?? before, draft, now);
    };
  /** Lays edits over what is stored by now. Where somebody else has changed the same since, the save asks. */
  const lay = ({ before, draft, sent, ...rest }: Edits<T>, now: T): Edits<T> => {
    const { value, clashes } = mergeAfter(sent)(before, draft, now);
    if (hasArrived(before, value, now)) return { ...rest, before: now, draft: now };
    return { ...rest, before: clashes ? before : now, draft: value };
  };

  const { isLeft = false, isSaving: saving = false, problem } = own.now();
  const isBack = isLeft && !saving && start !== undefined;
  const resume = useEffectEvent(() =>
    edit(({ tried, ...left }) => {
      const typed = { ...left, ...withSecretsOf(left, start!) };
      // Corrections from before people left belong to the earlier attempt. What they write afterwards is something new.
      const isOld = tried && { ...tried, sent: [typed.draft, ...tried.sent], isOld: true };
      return { ...lay(typed, start!), tried: tried?.isOld ? tried : isOld, isResumed: true };
    }),
  );
  useLayoutEffect(() => {
    if (isBack) resume();
  }, [isBack]);

  const shown = current();
  const isUnsaved = (edits: Edits<T> | undefined) =>
    !fleeting && [edits?.before, ...(edits?.sent ?? [])].some((one) => !sameTyped(one, edits?.draft));
  const unsaved = isUnsaved(shown);
  const isResumed = unsaved && shown?.isResumed === true;

  const send = async ({ before, draft, tried, sent = [] }: Edits<T>, stay: AbortSignal) => {
    /** Not for people who have discarded the draft meanwhile. */
    const change = (next: (now: Edits<T>) => Edits<T>) => own.now().typed && !stay.aborted && edit(next);
    const onTry = (tried: Edits<T>["tried"]) => void change((now) => ({ ...now, tried }));
    // What is stored is read and merged first. Where that fails, nothing has left.
    let hasLeft = !read && known !== undefined;
    const mergeNow: Merge<T> = (before, draft, now) => {
      hasLeft = !sameJson(before, draft);
      return mergeAfter(sent)(before, draft, now);
    };
    let failure: unknown;
    const answer = await options
      .save(draft, services, { before, blank, merge: mergeNow, listed: listed.current, tried, onTry })
      .catch((error: unknown) => {
        if (error instanceof SaveCalledOff || isRefused(error)) throw error;
        failure = error;
      });
    // The server may have added something, such as an id, and after a failure it may be stored all the same. Nobody waits
    // long for that, and a form that closes now needn't know.
    const look = failure || known === undefined ? read : undefined;
    const found = look && (await inTime(look(), 5000).catch(() => undefined));
    const now = found ?? (read && !failure ? draft : undefined);
    // People who have come back may still be reading what was there before.
    const reading = queries.getQueryCache().find({ queryKey: ["form", ...about, "once"] });
    if (now) await reading?.cancel({ revert: true });
    if (now && !stay.aborted) reading?.setData(now);
    const hasCome =
      found && mayBeDone(failure) && hasArrived(before, merge(before, draft, found).value, found);
    if (failure && !hasCome) {
      if (now) change((edits) => lay(edits, now));
      else if (hasLeft && mayBeDone(failure)) change((edits) => ({ ...edits, sent: [draft, ...sent] }));
      throw failure;
    }
    // The next one looks anew.
    listed.current = undefined;
    const next = now ?? (options.goesOn ? before : draft);
    setSaved({ own, value: next });
    // What was typed meanwhile stays, and is unsaved.
    change(({ draft: typed }) => ({ before: next, draft: merge(draft, typed, next).value }));
    return answer as Answer;
  };

  const save = async () => {
    // The same tap may have changed something, and a second tap can come before React renders.
    const edits = current();
    if (!edits || own.now().isSaving) return undefined;
    const missing = check?.(edits.draft);
    own.tell(missing);
    if (missing) return undefined;
    const { stay } = services.client;
    // The next user mustn't get this message.
    const tell = (sentence: string | undefined) => sentence && !stay.aborted && showSnack(sentence);
    own.change(edits);
    try {
      const answer = (await own.during(() => send(edits, stay))) ?? true;
      tell(typeof done === "function" ? done(answer, edits.draft) : done);
      return answer;
    } catch (error) {
      if (error instanceof SaveCalledOff) return undefined;
      const text = sayWhy(error, options.failed ?? S.wtSaveFailed);
      // People who have left the page believe that it was saved.
      if (own.isOpen()) own.tell(text);
      else tell(text);
      return undefined;
    } finally {
      for (const queryKey of reloads) void queries.invalidateQueries({ queryKey });
    }
  };

  const drop = () => own.change(undefined);
  const mayBeLost = () => !own.now().isSaving && isUnsaved(current());
  useOpenForm({ isUnsaved: mayBeLost, leaving: options.leaving, isResumed, drop });

  const change: Form<T>["change"] = (change) => {
    lookAhead();
    edit((now) => ({
      ...now,
      draft: typeof change === "function" ? change(now.draft) : { ...now.draft, ...change },
    }));
  };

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
    isResumed,
    saving,
    problem,
    save,
    drop,
  };
}
