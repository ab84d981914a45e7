/*
 * Shows one customer's details, fetched by the id in the route; the id is also part of `name`,
 * which keeps customers apart.
 */
import { useParams } from "react-router";
import { useServices } from "@/core/context/services";
import { ContactBasedDetailsPage } from "@/core/entity/EntityDetailsPage";
import { S } from "@/generated/S";

export const CustomerDetailsPage = () => {
  const { id = "" } = useParams();
  const { client } = useServices();
  return (
    <ContactBasedDetailsPage
      defaultTitle={S.customer}
      subtitle={S.cusDetails}
      name={["customer", id]}
      fetchEntity={() => client.getCustomerService().getCustomer(id)}
    />
  );
};
