import { useState } from "react";
import type { CompanySnapshot } from "../people/Person";
import type { FeatureCatalog } from "./FeatureCatalog";
import { startingGrant, type GrantEdit } from "./grants";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { saveOver } from "@/widgets/form/saveOver";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import { useLeave } from "@/widgets/page/useLeave";
import { CompanyApi } from "../CompanyApi";
import { companyWhy } from "../companyWhy";

/** As members: their order means nothing. */
const flagsOf = (keys: Iterable<string>): Readonly<Record<string, true>> =>
  Object.fromEntries([...keys].map((key) => [key, true]));

/** What was chosen here, over what was loaded, and its save. */
export const useGrant = (userId: string, company?: CompanySnapshot, catalog?: FeatureCatalog) => {
  const { backend } = useServices();
  const [edits, setEdits] = useState<readonly GrantEdit[]>([]);
  const edited: GrantEdit = (granted) => edits.reduce((latest, edit) => edit(latest), granted);
  const { release } = useUnsavedGuard(edits.length > 0, { message: S.cpDiscardMsg });
  const leave = useLeave("/company/people");
  const [isSaved, setSaved] = useState(false);

  const grantedIn = (now: CompanySnapshot | undefined) => {
    const person = now?.users.find((one) => one.userId === userId);
    return now && person && catalog && startingGrant(person, catalog, now.ceiling);
  };
  const before = grantedIn(company) ?? new Set<string>();
  const saving = useAction({
    async run() {
      const dropped = await saveOver({
        before: flagsOf(before),
        edited: flagsOf(edited(before)),
        again: (now) => flagsOf(edited(new Set(Object.keys(now)))),
        async read() {
          const now = grantedIn(await CompanyApi.people(backend));
          return now && flagsOf(now);
        },
        write: (merged) => CompanyApi.saveGrant(backend, userId, new Set(Object.keys(merged))),
      });
      release();
      setSaved(true);
      leave();
      return dropped;
    },
    done: (dropped) => (dropped.length > 0 ? S.cpDropped(dropped.length) : S.cpAccessSaved),
    failed: (error) => companyWhy(error),
  });
  return {
    chosen: edited(before),
    isChanged: edits.length > 0,
    change: (edit: GrantEdit) => setEdits((all) => [...all, edit]),
    save: saving.run,
    isSaving: saving.isBusy() || isSaved,
  };
};
