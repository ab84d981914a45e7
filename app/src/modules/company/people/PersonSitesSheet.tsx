import { useState } from "react";
import type { SitesView } from "../sites/Site";
import { KsCheckbox, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import { Loaded } from "@/widgets/page/Loaded";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhyAny, whyActionFailed } from "../companyWhy";
import type { Person } from "./Person";

interface Props {
  layer: LayerHandle;
  person: Person;
}

const besides = ({ people }: SitesView, { userId }: Person): readonly string[] => {
  const { homeSiteId, siteIds = [] } = people.get(userId) ?? {};
  return siteIds.filter((id) => id !== homeSiteId);
};

/** The sites that a member can open besides their own. */
export const PersonSitesSheet = ({ layer, person }: Props) => {
  const { backend } = useServices();
  const view = useLoad({
    key: ["company", "sitesOf", person.userId],
    load: () => CompanyApi.sites(backend),
    once: true,
  });
  const { homeSiteId } = view.data?.people.get(person.userId) ?? {};
  const [edited, setEdited] = useState<readonly string[]>();
  const stored = view.data ? besides(view.data, person) : [];
  const picked = edited ?? stored;
  return (
    <FormSheet
      layer={layer}
      title={S.cpSitesOf(person.email ?? S.cpThey)}
      subtitle={S.cpOwnSiteIncluded}
      canSave={view.data !== undefined}
      onSave={() =>
        saveOver({
          before: stored,
          edited: picked,
          read: async () => besides(await CompanyApi.sites(backend), person),
          write: (siteIds) => CompanyApi.setPersonSites(backend, person.userId, siteIds),
        })
      }
      failure={whyActionFailed}
      done={S.cpSitesSaved}
      reloads={[companyKeys.people, companyKeys.sites]}
    >
      <Loaded small load={view} why={companyWhyAny}>
        {({ sites }) => (
          <div>
            {sites.map(({ id, name, devices }) => (
              <KsCheckbox
                key={id}
                label={name}
                helper={id === homeSiteId ? S.cpOwnSite : S.cpDevices(devices.length)}
                checked={id === homeSiteId || picked.includes(id)}
                disabled={id === homeSiteId}
                onChange={(on) => setEdited(on ? [...picked, id] : picked.filter((other) => other !== id))}
              />
            ))}
          </div>
        )}
      </Loaded>
    </FormSheet>
  );
};
