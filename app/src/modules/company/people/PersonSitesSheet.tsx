import { useState } from "react";
import { KsCheckbox, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { whyActionFailed } from "../companyWhy";
import type { SitesView } from "../sites/Site";
import type { Person } from "./Person";

interface Props {
  layer: LayerHandle;
  person: Person;
  view: SitesView;
}

/** The sites that a member can open besides their own. */
export const PersonSitesSheet = ({ layer, person, view }: Props) => {
  const { backend } = useServices();
  const { homeSiteId, siteIds = [] } = view.people.get(person.userId) ?? {};
  const [picked, setPicked] = useState(siteIds.filter((id) => id !== homeSiteId));
  return (
    <FormSheet
      layer={layer}
      title={S.cpSitesOf(person.email ?? S.cpThey)}
      subtitle={S.cpOwnSiteIncluded}
      onSave={() => CompanyApi.setPersonSites(backend, person.userId, picked)}
      failure={whyActionFailed}
      done={S.cpSitesSaved}
      reloads={[companyKeys.people, companyKeys.sites]}
    >
      <div>
        {view.sites.map(({ id, name, devices }) => (
          <KsCheckbox
            key={id}
            label={name}
            helper={id === homeSiteId ? S.cpOwnSite : S.cpDevices(devices.length)}
            checked={id === homeSiteId || picked.includes(id)}
            disabled={id === homeSiteId}
            onChange={(on) => setPicked(on ? [...picked, id] : picked.filter((other) => other !== id))}
          />
        ))}
      </div>
    </FormSheet>
  );
};
