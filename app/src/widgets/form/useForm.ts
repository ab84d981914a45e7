import { inTime } from "@kestrin/client";
import { hashKey, useQueryClient, type QueryKey } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useInRouterContext } from "react-router";
import { showSnack } from "@/config/themes";
import { useServices, type Services } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { sameJson, sameTyped } from "@/utils/sameJson";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { isRefused, mayBeDone } from "@/utils/services/failure/failureOf";
import { sayWhy, type Why } from "@/utils/services/failure/whyNotDone";
import { useOpenForm, type Leaving } from "./openForms";
import { mergeBy, type Merge } from "@/utils/mergeEdits";
import { isStoredAs } from "./isStoredAs";
import type { Save } from "./Save";
import type { Tried } from "./saveNew";
import { SaveCalledOff } from "./SaveCalledOff";
import { useDraft } from "./useDraft";

interface Options<T, Answer> {
  /** The thing and its place. Unsaved changes are stored under this key when the app or a session ends. */
  readonly about: QueryKey;
  /** Nothing is stored beyond the view: it holds a password, or only asks what to do. */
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
}

/** Such a form has its draft from the beginning. */
type AtOnce<T> = { readonly known: T } | { readonly blank: T; readonly read?: undefined };

interface Edits<T> {
  readonly before: T;
  readonly draft: T;
  readonly tried?: Tried<T> | undefined;
  /** Some of it was typed on an earlier visit. */
  readonly isResumed?: boolean;
}

/** How long a form waits, after a save, to read what is stored. */
const lookWithin = 5000;

/** What people have typed after the part that was sent. */
const restOf = <T extends object>(sent: T, typed: T, blank: T): T => {
  if (sameJson(sent, typed)) return blank;
  const rest = (value: unknown, began: unknown) =>
    typeof value === "string" && value.startsWith(String(began)) ? value.slice(String(began).length) : value;
  const all = Object.entries(typed).map(([name, value]) => [name, rest(value, sent[name as keyof T])]);
  return Object.fromEntries(all) as T;
};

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
  const of = hashKey(about);
  const queries = useQueryClient();
  const services = useServices();
  const { client } = services;
  const read = options.read && (() => options.read!(services));
  const { newest, change: keep, during } = useDraft<Edits<T>>(`form ${of}`, !fleeting);
  const stored = useLoad<T>({
    key: ["form", ...about],
    once: true,
    enabled: read !== undefined && known === undefined,
    async load() {
      // Interrupted changes can be saved as new, though somebody has deleted the thing since.
      const found = (await read!()) ?? blank ?? newest().typed?.before;
      if (!found) throw new KestrinBackendException(404, "");
      return found;
    },
  });
  const [problem, setProblem] = useState<{ readonly of: string; readonly text: string }>();
  /** The same page can change from one thing to another. */
  const shownOf = useRef<string>(undefined);
  useEffect(() => {
    shownOf.current = of;
    return () => (shownOf.current = undefined);
  }, [of]);

  const start = stored.data ?? known ?? (read ? undefined : blank);
  /** Lays edits over what is stored by now. Where somebody else has changed the same since, the save asks. */
  const lay = ({ before, draft, tried }: Edits<T>, now: T): Edits<T> => {
    const { value, clashes } = merge(before, draft, now);
    if (isStoredAs(value, now)) return { before: now, draft: now, tried };
    return { before: clashes ? before : now, draft: value, tried };
  };
  const resume = (edits: Edits<T>, now: T): Edits<T> => {
    const { tried, ...laid } = lay(edits, now);
    // Corrections from before people left belong to the earlier attempt. What they write afterwards is something new.
    const isOld = tried && { ...tried, sent: [edits.draft, ...tried.sent], isOld: true };
    return { ...laid, tried: tried?.isOld ? tried : isOld, isResumed: true };
  };
  const current = (): Edits<T> | undefined => {
    const { typed, isLeft } = newest();
    if (start === undefined) return undefined;
    if (!typed) return { before: start, draft: start };
    return isLeft ? resume(typed, start) : typed;
  };
  const edit = (change: (now: Edits<T>) => Edits<T>) => {
    const now = current();
    const next = now && change(now);
    keep(next && (next.tried || !sameJson(next.draft, next.before)) ? next : undefined);
  };
  const isGivenUp = useRef(false);
  const isUnsaved = (edits: Edits<T> | undefined) =>
    edits !== undefined && !sameTyped(edits.before, edits.draft);
  const shown = current();
  const { isLeft = false, isSaving: saving = false } = newest();
  const unsaved = isUnsaved(shown);
  const isResumed = unsaved && shown?.isResumed === true;

  // An earlier visit's save has arrived, though its answer was lost. Its draft would override what others change.
  const hasCome = read !== undefined && isLeft && !saving && shown !== undefined && !unsaved;
  const forget = useEffectEvent(() => keep(undefined));
  useEffect(() => {
    if (hasCome) forget();
  }, [hasCome]);

  const send = async ({ before, draft, tried }: Edits<T>) => {
    const { stay } = client;
    const form = {
      before,
      blank,
      merge,
      tried,
      onTry(tried: Edits<T>["tried"]) {
        if (!isGivenUp.current && !stay.aborted) edit((now) => ({ ...now, tried }));
      },
    };
    const look = async () => (read ? inTime(read(), lookWithin).catch(() => undefined) : undefined);
    const learn = (held: T) => stored.showAtOnce(() => held).confirm();
    let now: T | null | undefined;
    const answer = await options.save(draft, services, form).catch(async (error: unknown) => {
      if (error instanceof SaveCalledOff || isRefused(error)) throw error;
      // It may be stored all the same, or a part of it.
      now = await look();
      if (!now || stay.aborted) throw error;
      if (mayBeDone(error) && isStoredAs(merge(before, draft, now).value, now)) return undefined as Answer;
      learn(now);
      edit((edits) => lay(edits, now!));
      throw error;
    });
    // The server may have changed or added something, such as the id of a new entry. A form that closes now needn't know.
    if (read) now ??= (known === undefined ? await look() : undefined) ?? draft;
    if (now) learn(now);
    // People who came back meanwhile may have discarded the draft, or seen that it was saved.
    if (isGivenUp.current || !newest().typed) keep(undefined);
    // What was typed meanwhile stays, and is unsaved.
    else
      edit(({ draft: typed }) =>
        now
          ? { before: now, draft: merge(draft, typed, now).value }
          : { before, draft: restOf(draft, typed, before) },
      );
    return answer;
  };

  const save = async () => {
    // The same tap may have changed something, and a second tap can come before React renders.
    const edits = current();
    if (!edits || newest().isSaving) return undefined;
    const missing = check?.(edits.draft);
    setProblem(missing === undefined ? undefined : { of, text: missing });
    if (missing) return undefined;
    const { stay } = client;
    // The next user mustn't get this message.
    const tell = (sentence: string) => !stay.aborted && showSnack(sentence);
    isGivenUp.current = false;
    try {
      const answer = (await during(() => send(edits))) ?? true;
      const said = typeof done === "function" ? done(answer, edits.draft) : done;
      if (said) tell(said);
      return answer;
    } catch (error) {
      if (error instanceof SaveCalledOff) return undefined;
      const text = sayWhy(error, options.failed ?? S.wtSaveFailed);
      // People who have left the page believe that it was saved.
      if (shownOf.current === of) setProblem({ of, text });
      else tell(text);
      return undefined;
    } finally {
      for (const queryKey of reloads) void queries.invalidateQueries({ queryKey });
    }
  };

  const drop = () => {
    isGivenUp.current = true;
    setProblem(undefined);
    keep(undefined);
  };
  // A sheet stands outside the pages, and asks for itself.
  const isOnPage = useInRouterContext() && !fleeting;
  const { leaving } = options;
  useOpenForm(
    isOnPage
      ? { isUnsaved: () => !newest().isSaving && isUnsaved(current()), isResumed, leaving, drop }
      : undefined,
  );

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
    isResumed,
    saving,
    problem: problem?.of === of ? problem.text : undefined,
    save,
    drop,
  };
}
