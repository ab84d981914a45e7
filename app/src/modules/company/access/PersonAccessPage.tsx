/*
 * Lets an administrator change which features one person may use. The id from the route and the
 * loaded catalogue go into useGrant, whose form holds the draft; the page waits for both loads
 * together. FeatureChoice sends edits back through change, but gets no handler while a save runs
 * or when the draft's canEdit is false. The save bar is hidden until something is unsaved, and a
 * save leads back to the people list.
 */
import { useParams } from "react-router";
import GoneIcon from "~icons/material-symbols/person-off-outline-rounded";
import { KsEmptyState, KsNote } from "@/config/themes";
import { together } from "@/core/data/Load";
import { S } from "@/generated/S";
import { failureOf } from "@/utils/services/failure/failureOf";
import { FormBar } from "@/widgets/form/FormBar";
import { KsPage } from "@/widgets/page/KsPage";
import { useLeave } from "@/widgets/page/useLeave";
import { companyWhy } from "../companyWhy";
import { noCompany } from "../noCompany";
import { FeatureChoice } from "./FeatureChoice";
import type { GrantEdit } from "./grants";
import { useCatalog } from "./useCatalog";
import { flagsOf, keysOf, useGrant } from "./useGrant";

/**
 * The company-wide cases come first; only when noCompany has nothing to show does a "gone" failure
 * get its own empty state.
 */
const nobody = (error: unknown) =>
  noCompany(error) || (failureOf(error).kind === "gone" && <KsEmptyState icon={GoneIcon} title={S.cwGone} />);

export const PersonAccessPage = () => {
  const { id = "" } = useParams();
  const allFeatures = useCatalog();
  const form = useGrant(id, allFeatures.data);
  const leave = useLeave("/company/people");
  // The draft keeps the features as flags while an edit works on sets, hence the conversion both
  // ways. An edit also sets hasGrant, so choosing exactly what the person had by default still
  // counts as a change.
  const change = (edit: GrantEdit) =>
    form.change((now) => ({ ...now, hasGrant: true, granted: flagsOf(edit(keysOf(now.granted))) }));

  return (
    <KsPage
      title={S.cpAccess}
      subtitle={form.draft?.email ?? ""}
      load={together(form.load, allFeatures)}
      why={companyWhy}
      instead={nobody}
    >
      {([{ isAdmin, canEdit, ceiling, granted }, catalog]) => (
        <>
          {isAdmin && <KsNote text={S.cpAdminsNote} />}
          <FeatureChoice
            catalog={catalog}
            ceiling={keysOf(ceiling)}
            chosen={keysOf(granted)}
            onChange={canEdit && !form.saving ? change : undefined}
          />
          <FormBar hidden={!form.unsaved} form={form} label={S.wtSave} onSaved={leave} />
        </>
      )}
    </KsPage>
  );
};
