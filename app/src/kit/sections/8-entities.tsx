/*
 * Shows a paged list of companies with its loading, empty and failing states, then a details card,
 * marked search text and the code scanner. The chips choose how a pretended server answers. That
 * answer goes to `Companies`, whose query calls `load` page by page and hands the result to the
 * list.
 */
import { TenantId, type PageData, type PageLink, type Tenant } from "@kestrin/client";
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { useState, type ReactNode } from "react";
import { MemoryRouter } from "react-router";
import ScanIcon from "~icons/material-symbols/qr-code-scanner-rounded";
import { KsButton, KsChip, KsTextField } from "@/config/themes";
import { ContactCard } from "@/core/entity/ContactCard";
import { EntitiesList } from "@/core/entity/EntitiesList";
import { DetailsCard } from "@/core/entity/EntityDetailsPage";
import { firstPage, useEntities } from "@/core/entity/useEntities";
import { scanCode } from "@/core/scanner/scanCode";
import { BoldSubString } from "@/widgets/BoldSubString";
import { Row } from "../Row";

export const title = "Entities, search and scanning";

const cities = ["Chennai", "Pune", "Kochi", "Mysuru"];
/**
 * Makes a company from its index alone, so a page looks the same each time it loads. The gaps are
 * on purpose: index 0 has an address but no e-mail, 1 an e-mail but no address, 2 both and a very
 * long title, 3 neither.
 */
const company = (index: number): Tenant => ({
  id: TenantId(String(index)),
  title: index === 2 ? "Sri Venkateswara Cold Storage and Warehousing Private Limited" : `Plant ${index + 1}`,
  createdTime: Date.UTC(2025, 2, 1) + index * 3_600_000,
  ...(index % 3 ? { email: `plant${index + 1}@example.com` } : {}),
  ...(index % 2 ? {} : { country: "India", city: cities[index % cities.length], address: "12 Harbour Road" }),
});

type Answer = "many" | "none" | "failure" | "later failure";

/** A slow server that fails on request. */
const load =
  (answer: Answer) =>
  async (link: PageLink): Promise<PageData<Tenant>> => {
    await new Promise((resolve) => setTimeout(resolve, 600));
    // "later failure" lets page 0 through and fails from page 1 on, so an error can be seen below
    // rows that are already there.
    if (answer === "failure" || (answer === "later failure" && link.page > 0)) throw new Error("No network");
    const count = answer === "none" ? 0 : 10_000;
    const first = link.page * link.pageSize;
    // The last page may be shorter: with 30 per page, page 333 starts at 9990 and gets 10 rows.
    // With a count of 0, the first page is empty.
    const data = Array.from({ length: Math.min(link.pageSize, count - first) }, (_, index) =>
      company(first + index),
    );
    return {
      data,
      totalElements: count,
      totalPages: count / link.pageSize,
      hasNext: first + data.length < count,
    };
  };

/**
 * A scroll area of fixed height, so that the list has an end to reach within this page. `contain`
 * keeps a scroll that hits the end from moving the page behind.
 */
const Scroll = ({ children }: { children: ReactNode }) => (
  <div style={{ overflow: "auto", height: 420, marginInline: -16, overscrollBehavior: "contain" }}>
    {children}
  </div>
);

/**
 * A component of its own because its query needs the provider that `Entities` renders. The answer
 * is part of the query key, so each one has its own cached pages; `grid` isn't, since it changes
 * only how the same rows are drawn.
 */
const Companies = ({ answer, grid }: { answer: Answer; grid: boolean }) => {
  const entities = useEntities(["companies", answer], firstPage(), load(answer));
  return (
    <Scroll>
      <EntitiesList
        entities={entities}
        noItemsFoundText="No companies found"
        onEntityTap={() => undefined}
        {...(grid && { ratio: 1 })}
      >
        {(contact: Tenant) =>
          grid ? <p style={{ padding: 16 }}>{contact.title}</p> : <ContactCard contact={contact} />
        }
      </EntitiesList>
    </Scroll>
  );
};

export default function Entities() {
  // Made once per mount, or each render would lose the cache. Without `retry: false`, the library
  // would repeat a failed query several times before showing the error.
  const [queries] = useState(() => new QueryClient({ defaultOptions: { queries: { retry: false } } }));
  const [answer, setAnswer] = useState<Answer>("many");
  const [grid, setGrid] = useState(false);
  const [search, setSearch] = useState("ha");
  // Undefined until the first scan ends; a scan without a result puts "Nothing" here.
  const [code, setCode] = useState<string>();
  return (
    <>
      <Row>
        {(["many", "none", "failure", "later failure"] as const).map((name) => (
          <KsChip key={name} selected={answer === name} onTap={() => setAnswer(name)}>
            {name}
          </KsChip>
        ))}
        <KsChip selected={grid} onTap={() => setGrid(!grid)}>
          grid
        </KsChip>
      </Row>
      <QueryClientProvider client={queries}>
        <MemoryRouter>
          <Companies key={answer} answer={answer} grid={grid} />
        </MemoryRouter>
      </QueryClientProvider>
      <DetailsCard
        rows={[
          ["Title", "Harbour Plant"],
          ["City", " "],
          ["Email", "harbour@example.com"],
        ]}
      />
      <KsTextField label="Search" value={search} onChange={setSearch} />
      <p>
        <BoldSubString text="Harbour road, Chandigarh" search={search} />
      </p>
      <Row>
        <KsButton
          icon={ScanIcon}
          onClick={() => void scanCode().then((found) => setCode(found?.text ?? "Nothing"))}
        >
          Scan a code
        </KsButton>
        {code}
      </Row>
    </>
  );
}
