/*
 * Edits which extra sites one member can open, as a form over what the backend has stored. The
 * read splits the member's sites into the home site and the picked ones, the checkboxes toggle ids
 * in the picked list, and the write sends that list as a whole. People and sites are both named
 * for a reload, since the change shows in both.
 */
import { KsCheckbox, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { toggled } from "@/utils/toggled";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { Loaded } from "@/widgets/page/Loaded";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhyAny, whyActionFailed } from "../companyWhy";
import type { Person } from "./Person";

interface Props {
  layer: LayerHandle;
  person: Person;
}

/** The sites that a member can open besides their own. */
export const PersonSitesSheet = ({ layer, person: { userId, email } }: Props) => {
  const form = useForm({
    about: ["company", "sitesOf", userId],
    ...saveOver({
      async read({ backend }) {
        const { sites, people } = await CompanyApi.sites(backend);
        // A person without an entry has no home site and an empty list, so each box starts clear
        // and can be ticked.
        const { homeSiteId, siteIds = [] } = people.get(userId) ?? {};
        // The home site stays out of the picked ids, because its box is fixed and the write does
        // not send it. With Plant as home and Plant and Lodge stored, only Lodge is picked.
        return {
          homeSiteId,
          picked: siteIds.filter((id) => id !== homeSiteId),
          sites: sites.map(({ id, name, devices }) => ({ id, name, devices: devices.length })),
        };
      },
      write: ({ picked }, { backend }) => CompanyApi.setPersonSites(backend, userId, picked),
    }),
    failed: whyActionFailed,
    done: S.cpSitesSaved,
    reloads: [companyKeys.people, companyKeys.sites],
  });
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.cpSitesOf(email ?? S.cpThey)}
      subtitle={S.cpOwnSiteIncluded}
    >
      <Loaded small load={form.load} why={companyWhyAny}>
        {({ sites, homeSiteId, picked }) => (
          <div>
            {sites.map(({ id, name, devices }) => (
              <KsCheckbox
                key={id}
                label={name}
                helper={id === homeSiteId ? S.cpOwnSite : S.cpDevices(devices)}
                checked={id === homeSiteId || picked.includes(id)}
                disabled={id === homeSiteId}
                onChange={() => form.change({ picked: toggled(picked, id) })}
              />
            ))}
          </div>
        )}
      </Loaded>
    </FormSheet>
  );
};
