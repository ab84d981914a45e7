/*
 * Lays out the escalations above the policies, both from the one load that useEscalation provides.
 * The same hook supplies the actions that are passed down to the cards, so the page itself keeps
 * no state. A new policy and a card's edit button lead to the same sheet. The upper section is
 * left out while nothing is escalating, whereas the policies keep their section and show a note
 * when there are none.
 */
import PolicyIcon from "~icons/material-symbols/campaign-outline-rounded";
import { KsCard, KsFab, KsNote, KsSectionHeader, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { EscalationCard } from "./EscalationCard";
import styles from "./EscalationPage.module.css";
import { escCoverage } from "./escalationWording";
import type { Policy } from "./Policy";
import { PolicyCard } from "./PolicyCard";
import { showPolicySheet } from "./PolicySheet";
import { useEscalation } from "./useEscalation";

/** Who is notified if nobody reacts to an alarm: the present escalations, and the policies behind them. */
export const EscalationPage = () => {
  const { overview, siteNames, toggle, remove, acknowledge } = useEscalation();
  const { data } = overview;

  // The coverage is put into words here because the sheet isn't given siteNames. Without a policy,
  // escCoverage gets an empty object, and the sheet starts a new one.
  const edit = (policy?: Policy) => void showPolicySheet(policy, escCoverage(policy ?? {}, siteNames));
  // With fullAt at 5, a tap tells the user about the limit of 5 and opens no form. Before anything
  // has loaded, data is undefined and the sheet opens.
  const add = () => (data?.fullAt === undefined ? edit() : showSnack(S.escPlanFull(data.fullAt)));

  return (
    <KsPage
      wide
      title={S.escTitle}
      subtitle={({ running, policies }) => S.escCounts(running.length, S.escPoliciesN(policies.length))}
      load={overview}
      why={data ? S.devUnreachable : S.devBackendDown}
      fab={<KsFab label={S.escNewPolicy} onTap={add} />}
    >
      {({ running, policies }) => (
        <>
          {running.length > 0 && (
            <section>
              <KsSectionHeader title={S.escNow} />
              <CardGrid items={running}>
                {(escalation) => <EscalationCard escalation={escalation} acknowledge={acknowledge} />}
              </CardGrid>
            </section>
          )}
          <section>
            <KsSectionHeader
              title={S.escPolicies}
              trailing={policies.length === 0 && <span className={styles.none}>{S.escNoneYet}</span>}
            />
            <CardGrid items={policies}>
              {(policy) => (
                <PolicyCard
                  policy={policy}
                  siteNames={siteNames}
                  toggle={toggle}
                  remove={remove}
                  onEdit={() => edit(policy)}
                />
              )}
            </CardGrid>
            {policies.length === 0 && (
              <KsCard>
                <KsNote icon={PolicyIcon} text={S.escNoPolicies} />
              </KsCard>
            )}
          </section>
        </>
      )}
    </KsPage>
  );
};
