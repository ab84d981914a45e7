import { useParams } from "react-router";
import CheckIcon from "~icons/material-symbols/check-rounded";
import GoneIcon from "~icons/material-symbols/person-off-outline-rounded";
import { KsEmptyState, KsFab, KsNote } from "@/config/themes";
import { together } from "@/core/data/Load";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { companyWhy } from "../companyWhy";
import { noCompany } from "../noCompany";
import { Person } from "../people/Person";
import { useCompany } from "../useCompany";
import { FeatureChoice } from "./FeatureChoice";
import { useCatalog } from "./useCatalog";
import { useGrant } from "./useGrant";

/** Which features of the company's plan one person may use. */
export const PersonAccessPage = () => {
  const { id = "" } = useParams();
  const { company, me } = useCompany({ once: true });
  const allFeatures = useCatalog();
  const load = together(company, allFeatures);
  const { chosen, isChanged, change, save, isSaving } = useGrant(id, company.data, allFeatures.data);
  const person = company.data?.users.find(({ userId }) => userId === id);
  const canEdit = company.data?.canEdit && person && person !== me && !Person.isOwner(person);

  return (
    <KsPage
      title={S.cpAccess}
      subtitle={person?.email ?? ""}
      load={load}
      why={companyWhy}
      instead={noCompany}
      fab={
        canEdit &&
        isChanged && <KsFab label={S.wtSave} icon={CheckIcon} busy={isSaving} onTap={() => void save()} />
      }
    >
      {([{ ceiling }, catalog]) =>
        person ? (
          <>
            {person.role === "company_admin" && <KsNote text={S.cpAdminsNote} />}
            <FeatureChoice
              catalog={catalog}
              ceiling={ceiling}
              chosen={chosen}
              onChange={canEdit && !isSaving ? change : undefined}
            />
          </>
        ) : (
          <KsEmptyState icon={GoneIcon} title={S.cwGone} />
        )
      }
    </KsPage>
  );
};
