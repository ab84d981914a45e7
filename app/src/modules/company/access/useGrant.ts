import { useEffect, useEffectEvent, useState } from "react";
import { useBack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import { CompanyApi } from "../CompanyApi";
import { companyWhy } from "../companyWhy";

/** The features as they were chosen here, apart from what is loaded so that no reload undoes them, and their save. */
export const useGrant = (userId: string) => {
  const { backend } = useServices();
  const [chosen, choose] = useState<ReadonlySet<string>>();
  const { release } = useUnsavedGuard(chosen !== undefined, { message: S.cpDiscardMsg });

  // By an effect, so that a save which ends after people have left takes no other page away.
  const [isSaved, setSaved] = useState(false);
  const leave = useEffectEvent(useBack() ?? (() => navigateTo("/company/people", { replace: true })));
  useEffect(() => {
    if (isSaved) leave();
  }, [isSaved]);

  const saving = useAction({
    async run(features: ReadonlySet<string>) {
      const dropped = await CompanyApi.saveGrant(backend, userId, features);
      release();
      setSaved(true);
      return dropped;
    },
    done: (dropped) => (dropped.length > 0 ? S.cpDropped(dropped.length) : S.cpAccessSaved),
    failed: (error) => companyWhy(error),
  });
  return { chosen, choose, save: saving.run, isSaving: saving.isBusy() || isSaved };
};
