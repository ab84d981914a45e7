import { useState } from "react";
import type { CompanySnapshot } from "../people/Person";
import type { FeatureCatalog } from "./FeatureCatalog";
import { startingGrant } from "./grants";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { saveOver } from "@/widgets/form/saveOver";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import { useLeave } from "@/widgets/page/useLeave";
import { CompanyApi } from "../CompanyApi";
import { companyWhy } from "../companyWhy";

/** The features as they were chosen here, apart from what is loaded so that no reload undoes them, and their save. */
export const useGrant = (userId: string, company?: CompanySnapshot, catalog?: FeatureCatalog) => {
  const { backend } = useServices();
  const [chosen, choose] = useState<ReadonlySet<string>>();
  const { release } = useUnsavedGuard(chosen !== undefined, { message: S.cpDiscardMsg });
  const leave = useLeave("/company/people");
  const [isSaved, setSaved] = useState(false);

  const grantedIn = (now: CompanySnapshot | undefined) => {
    const person = now?.users.find((one) => one.userId === userId);
    return now && person && catalog ? [...startingGrant(person, catalog, now.ceiling)] : [];
  };
  const saving = useAction({
    async run(features: ReadonlySet<string>) {
      const dropped = await saveOver({
        before: grantedIn(company),
        edited: [...features],
        read: async () => grantedIn(await CompanyApi.people(backend)),
        write: (merged) => CompanyApi.saveGrant(backend, userId, new Set(merged)),
      });
      release();
      setSaved(true);
      leave();
      return dropped;
    },
    done: (dropped) => (dropped.length > 0 ? S.cpDropped(dropped.length) : S.cpAccessSaved),
    failed: (error) => companyWhy(error),
  });
  return { chosen, choose, save: saving.run, isSaving: saving.isBusy() || isSaved };
};
