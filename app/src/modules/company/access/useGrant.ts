/*
 * Supplies the form behind one person's access page: reading, merging, saving and wording. The
 * read finds the person among the company's people and builds a draft with the plan's ceiling and
 * the starting features as flags. The merge compares the draft with newer data, and the write
 * sends only the granted keys.
 */
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { mergeAgain, mergeEdits } from "@/utils/mergeEdits";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { CompanyApi } from "../CompanyApi";
import { companyWhy } from "../companyWhy";
import { Person } from "../people/Person";
import type { FeatureCatalog } from "./FeatureCatalog";
import { presetsInPlan, sameKeys, startingGrant } from "./grants";

/** As an object, because their order means nothing. */
export const flagsOf = (keys: Iterable<string>): Readonly<Record<string, true>> =>
  Object.fromEntries([...keys].map((key) => [key, true]));

export const keysOf = (flags: Readonly<Record<string, true>>): ReadonlySet<string> =>
  new Set(Object.keys(flags));

export const useGrant = (userId: string, catalog?: FeatureCatalog) => {
  // Needed to keep people from editing their own access: the read below compares it with userId.
  const selfId = useLogin(({ user }) => user?.id?.id);
  return useForm({
    about: ["company", "grant", userId],
    // A preset replaces the whole grant, so it also removes what a colleague has added in the meantime.
    merge: mergeAgain((draft, now, before) => {
      // Say the grant was a and b, the draft is now just a, and a colleague has added c. If a
      // alone is a preset within the plan, the result is a; otherwise mergeEdits combines both
      // changes. Without a catalogue there are no presets, so mergeEdits is used.
      const presets = presetsInPlan(catalog, keysOf(draft.ceiling));
      return presets.some(({ features }) => sameKeys(features, keysOf(draft.granted)))
        ? { ...now, hasGrant: draft.hasGrant, granted: draft.granted }
        : mergeEdits(before, draft, now).value;
    }),
    ...saveOver({
      async read({ backend }) {
        const { users, ceiling, canEdit } = await CompanyApi.people(backend);
        const person = users.find((one) => one.userId === userId);
        if (!person) return null;
        // canEdit is narrower than the company's own: it is false for the signed-in user and for
        // an owner. The granted flags may come from the basic preset when the person has neither a
        // grant nor features within the plan.
        return {
          email: person.email,
          isAdmin: person.role === "company_admin",
          canEdit: canEdit && userId !== selfId && !Person.isOwner(person),
          ceiling: flagsOf(ceiling),
          // Also the same as the company's default can be given, and is a change.
          hasGrant: person.hasGrant,
          granted: flagsOf(startingGrant(person, await CompanyApi.catalog(backend), ceiling)),
        };
      },
      write: ({ granted }, { backend }) => CompanyApi.saveGrant(backend, userId, keysOf(granted)),
    }),
    leaving: { message: S.cpDiscardMsg },
    // Only a list with entries reports dropped changes, by their number; true or an empty list
    // counts as plainly saved.
    done: (dropped) =>
      dropped === true || dropped.length === 0 ? S.cpAccessSaved : S.cpDropped(dropped.length),
    // Passes the error alone, since companyWhy takes options as its second argument.
    failed: (error) => companyWhy(error),
  });
};
