/*
 * Loads the user's tickets and lists them below the partner's banner and, if an address is
 * configured, a row for the guides. `KsPage` gets the load itself, along with what to show when it
 * fails or finds nothing, and hands the tickets to the child function. Tapping a ticket opens its
 * thread, and the floating button opens the form for a new one.
 */
import TicketIcon from "~icons/material-symbols/forum-outline-rounded";
import GuidesIcon from "~icons/material-symbols/menu-book-outline-rounded";
import { settings } from "@/config/settings";
import { KsEmptyState, KsFab, KsGroup, KsRow } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { openWebPage } from "@/utils/openOutside";
import { navigateTo } from "@/utils/appRouter";
import { agoText } from "@/utils/format";
import { pathTo } from "@/utils/paths";
import { KsPage } from "@/widgets/page/KsPage";
import { useTimeText } from "@/utils/useNow";
import { PartnerBrandBanner } from "./PartnerBrandBanner";
import { SupportApi, type Ticket } from "./SupportApi";
import { supportWhy, ticketStatus } from "./supportWording";

/** The guides, and the user's tickets. */
export const SupportPage = () => {
  // The thread page names this same key in its `reloads`, so the two must stay equal for the list
  // to follow a reply or a closing.
  const tickets = useLoad({ key: SupportApi.key, load: ({ backend }) => SupportApi.tickets(backend) });
  return (
    <KsPage
      title={S.supTitle}
      load={tickets}
      failedTitle={S.supNotLoaded}
      why={supportWhy}
      empty={<KsEmptyState icon={TicketIcon} title={S.supNone} message={S.supNoneBody} />}
      fab={<KsFab label={S.supNew} onTap={() => navigateTo("/support/newTicket")} />}
      top={
        <>
          <PartnerBrandBanner />
          {settings.guidesUrl && (
            <KsGroup>
              <KsRow
                icon={GuidesIcon}
                title={S.supGuides}
                subtitle={S.supGuidesBody}
                onTap={() => void openWebPage(settings.guidesUrl)}
              />
            </KsGroup>
          )}
        </>
      }
    >
      {(all) => (
        <KsGroup title={S.supTickets}>
          {all.map((ticket) => (
            <TicketRow key={ticket.id} ticket={ticket} />
          ))}
        </KsGroup>
      )}
    </KsPage>
  );
};

/**
 * A component of its own because `useTimeText` is a hook: called in the `map` above, it would run
 * a different number of times whenever the number of tickets changes.
 */
const TicketRow = ({ ticket }: { ticket: Ticket }) => {
  const { label, color } = ticketStatus(ticket);
  return (
    <KsRow
      icon={TicketIcon}
      tint={color}
      title={ticket.subject}
      subtitle={`${label} · ${useTimeText((now) => agoText(ticket.lastMessageAt, now))}`}
      onTap={() => navigateTo(pathTo("/support/ticket/:id", { id: ticket.id }))}
    />
  );
};
