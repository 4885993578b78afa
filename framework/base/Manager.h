#pragma once

// A plain service of which there is one, made on first use.
template <class T>
class Manager {
 public:
  static T& manager() {
    static T single;
    return single;
  }
};
