/*
 * Shows the company's name, the signed-in user's own role and a list of rows that lead to the
 * company's other pages. useCompany supplies both the load and the user's own record; the load
 * goes to KsPage, whose render function builds the rows from the loaded snapshot. The snapshot's
 * canEdit decides whether the data and activity rows are there and which note closes the page,
 * while the people, sites and settings rows are shown either way.
 */
import SitesIcon from "~icons/material-symbols/domain-rounded";
import PeopleIcon from "~icons/material-symbols/group-outline-rounded";
import ActivityIcon from "~icons/material-symbols/history-rounded";
import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import DataIcon from "~icons/material-symbols/storage-rounded";
import { Ks, KsGroup, KsNote, KsRow } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { KsPage } from "@/widgets/page/KsPage";
import { companyWhy } from "./companyWhy";
import { noCompany } from "./noCompany";
import { useLoadDataAhead } from "./data/useLoadDataAhead";
import { Person, type CompanySnapshot } from "./people/Person";
import { useCompany } from "./useCompany";

const { accent, teal, warning, violet, success } = Ks.palette;

/**
 * Ownership is tested before the admin role, so a person for whom both tests hold is told that
 * they are the owner. Whoever passes neither test is called a member.
 */
const yourRole = (me: Person) => {
  if (Person.isOwner(me)) return S.coYouOwner;
  return Person.isAdmin(me) ? S.coYouAdmin : S.coYouMember;
};

const headcount = ({ seats, users }: CompanySnapshot) => {
  // A seat count needs a limit of zero or more. Without seats, or with a negative limit, the line
  // falls back to the number of users: used 3 of limit 5 gives S.coSeats(3, 5), but a limit of -1
  // with four users gives S.csPeople(4).
  const people = seats && seats.limit >= 0 ? S.coSeats(seats.used, seats.limit) : S.csPeople(users.length);
  // Invited people are counted from the users and not from the seats, so this part is added to
  // either wording. With none invited, the separator goes too.
  const invited = users.filter((person) => Person.state(person) === "invited").length;
  return invited > 0 ? `${people} · ${S.coInvited(invited)}` : people;
};

/** The front page of the signed-in user's company. */
export const CompanyPage = () => {
  const { company, me } = useCompany();
  const loadData = useLoadDataAhead();
  // Calls the load-ahead function before changing the route, which the other rows don't do.
  const openData = () => {
    loadData();
    navigateTo("/company/data");
  };
  // Until the company's data is there, the title is the general word for a company, and without a
  // user record the subtitle stays empty.
  return (
    <KsPage
      title={company.data?.name ?? S.ksCompany}
      subtitle={me ? yourRole(me) : ""}
      load={company}
      why={companyWhy}
      instead={noCompany}
    >
      {(snapshot) => (
        <>
          <KsGroup>
            <KsRow
              title={S.cpPeople}
              subtitle={headcount(snapshot)}
              icon={PeopleIcon}
              tint={accent}
              onTap={() => navigateTo("/company/people")}
            />
            <KsRow
              title={S.csTitle}
              subtitle={S.coSitesBody}
              icon={SitesIcon}
              tint={teal}
              onTap={() => navigateTo("/company/sites")}
            />
            {snapshot.canEdit && (
              <>
                <KsRow
                  title={S.cmData}
                  subtitle={S.coDataBody}
                  icon={DataIcon}
                  tint={warning}
                  onTap={openData}
                />
                <KsRow
                  title={S.activity}
                  subtitle={S.coActivityBody}
                  icon={ActivityIcon}
                  tint={success}
                  onTap={() => navigateTo("/company/activity")}
                />
              </>
            )}
            <KsRow
              title={S.ksSettings}
              subtitle={S.coSettingsBody}
              icon={SettingsIcon}
              tint={violet}
              onTap={() => navigateTo("/company/settings")}
            />
          </KsGroup>
          <KsNote text={snapshot.canEdit ? S.coLimited(snapshot.name) : S.coAdminsManage} />
        </>
      )}
    </KsPage>
  );
};
