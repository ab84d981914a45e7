/*
 * Shows the plan, the meters and the notes that go with them for a company's user. One load
 * supplies the whole page, and the parts below it take the parsed result as props without loading
 * anything themselves. Whether there is an account decides between the full view and a single
 * note, and whether the user is an admin decides which of the notes and actions appear.
 */
import AiIcon from "~icons/material-symbols/auto-awesome-outline-rounded";
import DashboardsIcon from "~icons/material-symbols/dashboard-outline-rounded";
import PeopleIcon from "~icons/material-symbols/group-outline-rounded";
import InfoIcon from "~icons/material-symbols/info-outline-rounded";
import DevicesIcon from "~icons/material-symbols/memory-outline-rounded";
import BiggerIcon from "~icons/material-symbols/trending-up-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsButton, KsCard, KsNote, KsSectionHeader } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import { KsPage } from "@/widgets/page/KsPage";
import styles from "./billing.module.css";
import { BillingApi, type Billing } from "./BillingApi";
import { MeterCard } from "./MeterCard";
import { PlanCard } from "./PlanCard";
import { showUpgradeSheet } from "./UpgradeSheet";

/** The company's plan, and how much of it is in use. Nothing is bought here: a bigger plan is asked for. */
export const BillingPage = () => {
  // The key is shared through BillingApi, so other code can name the same data without repeating
  // it.
  const load = useLoad({ key: BillingApi.key, load: ({ backend }) => BillingApi.load(backend) });
  // The subtitle is read from `load.data`, which is undefined until the first answer, hence the
  // empty text. The function inside gets the loaded billing. Without an account, staff are told
  // something different from other users.
  return (
    <KsPage wide title={S.rstPlanUsage} subtitle={load.data?.account?.name ?? ""} load={load}>
      {(billing) =>
        billing.account ? (
          <PlanAndUsage billing={billing} />
        ) : (
          <KsCard>
            <KsNote icon={InfoIcon} text={billing.isStaff ? S.bilStaff : S.bilNoPlan} />
          </KsCard>
        )
      }
    </KsPage>
  );
};

/**
 * Rendered only when `billing.account` is there, but the type still allows undefined, which is why
 * the account is read with `?.` below.
 */
const PlanAndUsage = ({ billing }: { billing: Billing }) => {
  const { account, isAdmin, subscription, meters, aiResetsOn, choices } = billing;
  // May be undefined even when the subscription has ended, and the warning then names no date.
  const end = subscription.currentPeriodEnd;
  // The warning about an ended subscription and the button for a request are for admins only. The
  // note on limits that aren't enforced is shown to everyone, unless `enforced` is true.
  return (
    <>
      <PlanCard billing={billing} />
      {isAdmin && subscription.hasEnded && (
        <KsNote
          boxed
          icon={WarningIcon}
          color={Ks.palette.warning}
          text={end === undefined ? S.bilEnded : S.bilEndedOn(dateText(end, "date"))}
        />
      )}
      <KsSectionHeader title={S.bilThisMonth} />
      <div className={styles.meters}>
        <MeterCard label={S.dvDevices} icon={DevicesIcon} meter={meters.devices} />
        <MeterCard
          label={S.bilAiCredits}
          icon={AiIcon}
          meter={meters.aiCredits}
          hint={aiResetsOn === undefined ? undefined : S.bilResets(dateText(aiResetsOn, "date"))}
        />
        <MeterCard label={S.cpPeople} icon={PeopleIcon} meter={meters.users} />
        <MeterCard label={S.whDashboards} icon={DashboardsIcon} meter={meters.dashboards} />
      </div>
      {!account?.enforced && <KsNote icon={InfoIcon} text={S.bilNotEnforced} />}
      {isAdmin && (
        <KsButton
          className={styles.bigger}
          look="tinted"
          color={Ks.palette.accent}
          icon={BiggerIcon}
          onClick={() => void showUpgradeSheet(choices)}
        >
          {S.bilReqTitle}
        </KsButton>
      )}
      <KsNote icon={InfoIcon} text={isAdmin ? S.bilWebHandles : S.bilAdminsManage} />
    </>
  );
};
