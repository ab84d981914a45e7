/*
 * Looks up one customer by its id through the inherited `find`, which gives null when there is
 * none.
 */
import type { RequestConfig } from "../http/request";
import { readCustomer } from "../model/customer";
import { path } from "./path";
import { RestService } from "./RestService";

export class CustomerService extends RestService {
  getCustomer(customerId: string, config?: RequestConfig) {
    return this.find(readCustomer, path`/api/customer/${customerId}`, config);
  }
}
