import { useState } from "react";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import { useLeave } from "@/widgets/page/useLeave";
import { CompanyApi } from "../CompanyApi";
import { companyWhy } from "../companyWhy";

/** The features as they were chosen here, apart from what is loaded so that no reload undoes them, and their save. */
export const useGrant = (userId: string) => {
  const { backend } = useServices();
  const [chosen, choose] = useState<ReadonlySet<string>>();
  const { release } = useUnsavedGuard(chosen !== undefined, { message: S.cpDiscardMsg });
  const leave = useLeave("/company/people");
  const [isSaved, setSaved] = useState(false);

  const saving = useAction({
    async run(features: ReadonlySet<string>) {
      const dropped = await CompanyApi.saveGrant(backend, userId, features);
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
