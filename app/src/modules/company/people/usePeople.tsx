/*
 * Gathers what a page about the company's people needs: the company, the viewer, the seat state,
 * and functions to describe a person, open their sheet or invite somebody. The loaded company
 * comes first, as its canEdit is handed to the loads of sites and catalog. Opening a person passes
 * the viewer's rights to offeredActions and turns the answer into rows from personActions, or into
 * a note where the answer is empty.
 */
import { KsNote, KsSheet, modalOf, openLayer, showActionSheet, showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { isFull } from "@/utils/services/brand/quota";
import { accessSummary } from "../access/grants";
import { useCatalog } from "../access/useCatalog";
import { useSites } from "../sites/useSites";
import { companyKeys } from "../CompanyApi";
import { useChange } from "../useChange";
import { useCompany } from "../useCompany";
import { deliverLink } from "./deliverLink";
import { InviteSheet } from "./InviteSheet";
import { offeredActions } from "./offeredActions";
import { roleLabel } from "./peopleWording";
import { Person, type InviteResult } from "./Person";
import { personActions } from "./personActions";
import { PersonSitesSheet } from "./PersonSitesSheet";

export const usePeople = () => {
  const { backend } = useServices();
  const { company, me } = useCompany();
  // Until the company has loaded, canEdit is false and so no action is offered on anybody.
  const { canEdit = false, ceiling = new Set<string>(), seats } = company.data ?? {};
  // The page works without these two if they fail to load.
  const sites = useSites(canEdit);
  const catalog = useCatalog(canEdit);
  const change = useChange(companyKeys.people, companyKeys.sites);
  // Unknown seats do not count as full, so a company without seat numbers can still invite.
  const noSeats = seats !== undefined && isFull(seats);

  const reload = async () => {
    // Started but not awaited, so a slow answer from either does not hold up the reload of the
    // company.
    if (canEdit) for (const extra of [sites, catalog]) void extra.reload();
    await company.reload();
  };

  const accessOf = (person: Person) => accessSummary(person, catalog.data, ceiling);
  const describe = (person: Person) => `${roleLabel(person)} · ${accessOf(person)}`;

  // An owner is recognised before the viewer's rights are considered, so a viewer who cannot edit
  // gets the owner's text there too.
  const whyNoActions = (person: Person) => {
    if (person === me) return S.cpIsYou;
    return Person.isOwner(person) ? S.cpOwnerAll : S.cpOnlyAdminsChange;
  };

  const open = (person: Person) => {
    const heading = { title: person.email ?? S.cpThisPerson, subtitle: describe(person) };
    // Sites that have not loaded count as 0, which hides the sites row, as it needs more than one.
    const offered = offeredActions(person, { canEdit, me, siteCount: sites.data?.sites.length ?? 0 });
    if (offered.length === 0)
      return openLayer((layer) => (
        <KsSheet {...modalOf(layer)} {...heading}>
          <KsNote text={whyNoActions(person)} />
        </KsSheet>
      ));
    const editSites = () => void openLayer((layer) => <PersonSitesSheet layer={layer} person={person} />);
    const actions = personActions(person, { backend, change, accessSummary: accessOf(person), editSites });
    return showActionSheet({ ...heading, actions: offered.map((action) => actions[action]) });
  };

  const invite = async () => {
    // Checked before the sheet opens, so that nobody fills in an invitation that has no seat.
    if (noSeats) return void showSnack(S.cpFull);
    const viewerIsOwner = me !== undefined && Person.isOwner(me);
    const result = await openLayer<InviteResult>((layer) => (
      <InviteSheet layer={layer} viewerIsOwner={viewerIsOwner} sites={sites.data?.sites ?? []} />
    ));
    if (result) await deliverLink(result, { fresh: true });
  };

  // The new reload has to follow the spread, or the company's own would replace it and leave sites
  // and catalog stale.
  return { company: { ...company, reload }, me, noSeats, describe, open, invite };
};
