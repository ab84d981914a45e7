/*
 * Lists a company's people with a filter, the seats in use and, for those who can edit, a button
 * to invite someone. usePeople supplies the data and the actions, while the page itself holds just
 * the chosen filter. The title, the button and the filtered list are worked out outside the page's
 * content, so they have to cope with data that hasn't arrived.
 */
import InviteIcon from "~icons/material-symbols/person-add-outline-rounded";
import { KsCard, KsChoiceChips, KsFab, KsGroup, KsNote } from "@/config/themes";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { companyWhy } from "../companyWhy";
import { noCompany } from "../noCompany";
import styles from "./people.module.css";
import { visiblePeople, type PeopleFilter } from "./peopleWording";
import { PersonRow } from "./PersonRow";
import { SeatsCard } from "./SeatsCard";
import { usePeople } from "./usePeople";

export const CompanyPeoplePage = () => {
  const { company, me, noSeats, describe, open, invite } = usePeople();
  // Starts at "all". The filter narrows the rows and leaves the seats card as it is.
  const [filter, setFilter] = useVisitState<PeopleFilter>("filter", "all");
  // Runs at each render, also before the first load ends, hence the empty list.
  const visible = visiblePeople(company.data?.users ?? [], filter);

  // A row is marked as the viewer's own by object identity, so me must be the very object from the
  // loaded users and not a copy. Without free seats the invite button is muted but keeps its tap
  // handler, which leaves the response to invite.
  return (
    <KsPage
      title={S.cpPeople}
      subtitle={company.data?.name ?? ""}
      load={company}
      why={companyWhy}
      instead={noCompany}
      fab={
        company.data?.canEdit && (
          <KsFab label={S.cpInvite} icon={InviteIcon} muted={noSeats} onTap={() => void invite()} />
        )
      }
    >
      {({ seats, canEdit }) => (
        <>
          {seats && <SeatsCard seats={seats} />}
          <KsChoiceChips<PeopleFilter>
            label={S.a11yFilter}
            options={[
              { value: "all", label: S.cpEveryone },
              { value: "admins", label: S.cpAdmins },
              { value: "invited", label: S.cpInvited },
              { value: "suspended", label: S.cpSuspended },
            ]}
            value={filter}
            onChange={setFilter}
          />
          {visible.length === 0 ? (
            <KsCard className={styles.nobody}>{S.cpNobody}</KsCard>
          ) : (
            <KsGroup>
              {visible.map((person) => (
                <PersonRow
                  key={person.userId}
                  person={person}
                  isMe={person === me}
                  about={describe(person)}
                  onTap={() => void open(person)}
                />
              ))}
            </KsGroup>
          )}
          {!canEdit && <KsNote text={S.cpOnlyAdmins} />}
        </>
      )}
    </KsPage>
  );
};
