/*
 * Shows cards as long as the search is empty, and MoreResults in their place as soon as there is a
 * text. The viewer decides which groups exist, and the navigation items decide what the workspace
 * card holds. The search covers more than the cards do: it also gets the destinations that are
 * already in the bar, and the services group.
 */
import LogoutIcon from "~icons/material-symbols/logout-rounded";
import UserIcon from "~icons/material-symbols/person-outline-rounded";
import { KsGradientHeader, KsGroup, KsRow, KsSearchField, ksConfirm } from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { companyUsers, useViewer } from "@/core/navigation/access";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { SiteSwitchCard } from "@/modules/company/switcher/SiteSwitchCard";
import { PartnerBrandBanner } from "@/modules/support/PartnerBrandBanner";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { displayName } from "@/utils/userWording";
import { MoreGroupCard } from "./MoreGroupCard";
import styles from "./MorePage.module.css";
import { MoreResults } from "./MoreResults";
import { groupsFor, listed, servicesGroup, workspaceGroup } from "./moreSearch";
import { destinations, moreItem, mostInBar } from "./navigationItems";
import { UpdateReadyCard } from "./UpdateReadyCard";
import { useNavigationItems } from "./useNavigationItems";

/** The way to everything that has no place in the navigation bar. */
export const MorePage = () => {
  const [text, setText] = useVisitState("search", "");
  const viewer = useViewer();
  const groups = groupsFor(viewer);
  // Without More itself, which would lead back to this page and would count as a destination in
  // the slice below.
  const items = useNavigationItems().filter((item) => item !== moreItem);
  // The unread count on the More button has to lead somewhere.
  const { notifications } = destinations;
  // Compared by path. If the viewer's items lack the notifications, they come first on the
  // workspace card and can be found by the search as well.
  const missing = items.some(({ path }) => path === notifications.path) ? [] : [notifications];
  // The bar shows the first mostInBar items, so the rest have to be reachable here. If that is 4,
  // six items leave the fifth and the sixth; with four or fewer and nothing missing, the card is
  // left out.
  const beyondBar = [...missing, ...items.slice(mostInBar)];

  return (
    <>
      <KsGradientHeader title={S.more} showBack={false} />
      <main className={styles.page}>
        <KsSearchField initial={text} placeholder={S.moreSearchHint} onSearch={setText} />
        {text ? (
          <MoreResults
            text={text}
            groups={[workspaceGroup([...items, ...missing]), ...groups, servicesGroup(viewer)]}
          />
        ) : (
          <>
            <UpdateReadyCard />
            <UserCard />
            <PartnerBrandBanner />
            <div className={styles.groups}>
              {beyondBar.length > 0 && <MoreGroupCard {...workspaceGroup(beyondBar)} />}
              {listed(groups).map((group) => (
                <MoreGroupCard key={group.title()} {...group}>
                  {group.title() === S.ksCompany && companyUsers(viewer) && <SiteSwitchCard />}
                </MoreGroupCard>
              ))}
              <LogoutCard />
            </div>
          </>
        )}
      </main>
    </>
  );
};

/**
 * Without a user in the login state the row keeps its place and still opens the profile, with a
 * general title and no subtitle.
 */
const UserCard = () => {
  const user = useLogin((state) => state.user);
  return (
    <KsGroup className={styles.user}>
      <KsRow
        icon={UserIcon}
        title={user ? displayName(user) : S.ksUser}
        subtitle={user?.email}
        onTap={() => navigateTo(pathTo("/profile", { fullscreen: true }))}
      />
    </KsGroup>
  );
};

/**
 * Signs out only after ksConfirm has resolved to a true value; any other answer leaves the session
 * as it is. The row doesn't wait for the outcome.
 */
const LogoutCard = () => {
  const { login } = useServices();
  const ask = async () => {
    const sure = await ksConfirm({ title: S.logout, message: S.areYouSure, confirmLabel: S.logout });
    if (sure) await login.signOut();
  };
  return (
    <KsGroup className={styles.group}>
      <KsRow icon={LogoutIcon} title={S.logout} danger opens={false} onTap={() => void ask()} />
    </KsGroup>
  );
};
