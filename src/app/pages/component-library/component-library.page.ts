import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal, type Type } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { LIBRARY_SECTIONS } from './component-library.sections';

interface LoadedSection {
  title: string;
  component: Type<unknown>;
}

/** Every piece of the component library in its states: where a developer finds what exists. */
@Component({
  selector: 'app-component-library',
  imports: [IonContent, NgComponentOutlet],
  template: `
    <ion-content>
      @for (section of sections(); track section.title) {
        <section [id]="section.title">
          <h2>{{ section.title }}</h2>
          <ng-container *ngComponentOutlet="section.component" />
        </section>
      }
    </ion-content>
  `,
  styles: `
    section {
      padding: 10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComponentLibraryPage {
  protected readonly sections = signal<LoadedSection[]>([]);

  constructor() {
    void this.load();
  }

  private async load(): Promise<void> {
    this.sections.set(
      await Promise.all(
        LIBRARY_SECTIONS.map(async ({ title, load }) => ({ title, component: await load() })),
      ),
    );
  }
}
